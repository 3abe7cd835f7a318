#include "minigames/zuzariro/rules/Board.h"

#include <algorithm>

BoardPiece* MatchBoard::Find(int id) const
{
    const auto found = std::ranges::find_if(_pieces, [id](const auto& piece) { return piece->id == id; });
    return found != _pieces.end() && (*found)->state != State::Gone ? found->get() : nullptr;
}

BoardPiece& MatchBoard::SpawnPiece(Type type, Cell cell)
{
    Piece& piece = *_pieces.emplace_back(std::make_unique<Piece>());
    piece.id = ++_lastId;
    piece.type = type;
    piece.since = _now;
    piece.place = piece.lastPlace = BoardMeasures::PlaceOf(cell);
    PutInto(piece, cell);
    return piece;
}

void MatchBoard::PutInto(Piece& piece, Cell cell)
{
    DetachPiece(piece);
    piece.cell = cell;
    _cells[cell.row][cell.column] = &piece;
}

void MatchBoard::DetachPiece(Piece& piece)
{
    if (PieceAt(piece.cell) == &piece) // only the piece in it empties a cell
        _cells[piece.cell.row][piece.cell.column] = nullptr;
    piece.cell = {};
    piece.targetRow = -1;
}

void MatchBoard::DespawnPiece(Piece& piece)
{
    DetachPiece(piece);
    SetState(piece, State::Gone);
}

void MatchBoard::SetState(Piece& piece, State state)
{
    piece.state = state;
    piece.since = _now;
    piece.seat = 0;
    piece.glideSteps = 0;
    if (state != State::Falling)
        piece.speed = 0;
}

void MatchBoard::Glide(Piece& piece, Vector2 to, float seconds, Ease ease)
{
    piece.since = _now;
    piece.glideFrom = piece.place;
    piece.glideTo = to;
    piece.glideSteps = Steps(seconds);
    piece.glideEase = std::move(ease);
}

void MatchBoard::Do(float seconds, std::function<void()> action)
{
    _due.push_back({_now + Steps(seconds), std::move(action)});
}

BoardView MatchBoard::View() const
{
    return {[this](Cell cell) { return BoardMeasures::Contains(cell) && At(cell) ? At(cell)->type : Type::None; },
            [this](Cell cell)
            {
                const Piece* piece = BoardMeasures::Contains(cell) ? At(cell) : nullptr;
                return piece && piece->state == State::Resting && !piece->isMarked;
            }};
}

std::vector<Cell> MatchBoard::AllCells() const
{
    std::vector<Cell> cells;
    for (int row = 0; row < BoardMeasures::Size; ++row)
        for (int column = 0; column < BoardMeasures::Size; ++column)
            cells.push_back({column, row});
    return cells;
}

void MatchBoard::Fill(const std::vector<SavedPiece>& saved)
{
    _pieces.clear();
    _cells = {};
    for (const SavedPiece& piece : saved)
        if (BoardMeasures::Contains(piece.cell) && !At(piece.cell) && piece.type > Type::None && piece.type <= Type::Lightball)
            SpawnPiece(piece.type, piece.cell);
    // Nearly always the first one is good; with no hint at all, play begins with a shuffle.
    _hints.clear();
    for (int tries = 0; (_pieces.empty() || tries > 0) && tries < 100 && _hints.empty(); ++tries)
    {
        FillFresh();
        _hints = FindHints(View());
    }
}

void MatchBoard::FillFresh()
{
    _pieces.clear();
    _cells = {};
    for (const Cell cell : AllCells())
        SpawnPiece(ColourWithoutMatch(cell), cell);
}

MinigameSwapPieceTypes MatchBoard::ColourWithoutMatch(Cell cell)
{
    const auto has = [&](Type type, std::initializer_list<Cell> steps)
    {
        return std::ranges::all_of(steps, [&](Cell step)
        {
            const Piece* piece = At(cell + step);
            return piece && piece->type == type;
        });
    };
    while (true)
    {
        const Type type = AnyColour();
        if (!has(type, {{-1, 0}, {-2, 0}}) && !has(type, {{0, -1}, {0, -2}}) && !has(type, {{-1, 0}, {0, -1}, {-1, -1}}))
            return type;
    }
}

void MatchBoard::PrepareRound(int moves, std::vector<RoundTarget> targets)
{
    _moves = moves;
    _targets = std::move(targets);
}

void MatchBoard::Start()
{
    _isPlaying = true;
    _isInPhase = true; // what already stands is played out, and its end asks how to go on
    ProcessMatchDatas(FindMatches(View(), AllCells()));
}

bool MatchBoard::IsAllTargetsCleared() const
{
    return std::ranges::all_of(_targets, [](const RoundTarget& target) { return target.remaining == 0; });
}

void MatchBoard::Step()
{
    ++_now;
    for (const auto& piece : _pieces)
        piece->lastPlace = piece->place;
    if (!_isPlaying) // before the start and after the end, nobody counts what happens
        return;
    RunDue();
    FlyRockets();
    FlyPropellers();
    RunMarkings();
    MovePieces();
    EndSwaps();
    EndMerges();
    CheckWaitingPieces();
    CollapsePieces();
    for (std::size_t i = 0; i < _pieces.size(); ++i)
        Fall(*_pieces[i]);
    std::erase_if(_pieces, [](const auto& piece) { return piece->state == State::Gone; });
    UpdatePhase();
}

void MatchBoard::RunDue()
{
    for (std::size_t i = 0; i < _due.size();)
    {
        if (_due[i].step > _now)
        {
            ++i;
            continue;
        }
        const auto action = std::move(_due[i].action);
        _due.erase(_due.begin() + static_cast<std::ptrdiff_t>(i));
        action();
    }
}

void MatchBoard::MovePieces()
{
    for (const auto& piece : _pieces)
    {
        if (piece->glideSteps > 0)
        {
            const float share = Clamp01(static_cast<float>(_now - piece->since) / static_cast<float>(piece->glideSteps));
            piece->place = Lerp(piece->glideFrom, piece->glideTo, piece->glideEase(share));
        }
        if (piece->state == State::Clearing && _now - piece->since >= Steps(0.2f))
            DespawnPiece(*piece);
        if (piece->state == State::Shuffling && _now - piece->since >= Steps(1.2f))
        {
            piece->place = BoardMeasures::PlaceOf(piece->cell);
            SetState(*piece, State::Resting);
            _waitingForMatchCheckPieces.push_back(piece->id);
        }
    }
}

std::vector<SavedPiece> MatchBoard::PiecesToSave() const
{
    std::vector<SavedPiece> saved;
    for (const Cell cell : AllCells())
    {
        const Piece* piece = At(cell);
        if (!piece || piece->state == State::Clearing)
            continue;
        SavedPiece one{piece->type, cell};
        bool isLeft = true;
        for (const Merge& merge : _merges)
        {
            if (merge.starter == piece->id)
                one.type = merge.result;
            if (std::ranges::find(merge.others, piece->id) != merge.others.end())
                isLeft = false;
        }
        for (const SwapUnderWay& swap : _swaps)
        {
            const Piece* first = Find(swap.first);
            const Piece* second = Find(swap.second);
            const bool areBothThere = first && second && first->state == State::Swapping && second->state == State::Swapping;
            if (swap.kind == SwapUnderWay::Forward && areBothThere && (piece == first || piece == second))
                one.cell = (piece == first ? second : first)->cell;
        }
        if (isLeft)
            saved.push_back(one);
    }
    return saved;
}

int MatchBoard::MovesToSave() const
{
    const auto joining = std::ranges::count(_swaps, SwapUnderWay::Pair, &SwapUnderWay::kind);
    const auto turning = std::ranges::count_if(_pieces, [](const auto& piece) { return piece->state == State::Busy && piece->seat == 1; });
    // What falls plays on in the saved game. An effect is lost, and might have won the round.
    const bool isUndecided = IsAnyEffectRunning() && !IsAllTargetsCleared();
    return std::max(_moves + static_cast<int>(joining + turning), isUndecided ? 1 : 0);
}
