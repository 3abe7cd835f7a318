#pragma once
#include <array>
#include <memory>
#include <utility>

#include "engine/tween/Ease.h"
#include "minigames/zuzariro/rules/BoardEvents.h"
#include "minigames/zuzariro/rules/Hints.h"

struct BoardPiece
{
    enum class State
    {
        Resting,
        Falling,
        Swapping,
        Merging,  // pulled into a special piece
        Clearing,
        Busy,     // a special piece that waits for its effect
        Flying,   // a propeller: no cell holds it
        Shuffling,
        Gone
    };

    int id = 0;
    MinigameSwapPieceTypes type{};
    MinigameSwapPieceTypes passenger{}; // of a propeller
    State state = State::Resting;
    int since = 0; // the step in which the state began
    Cell cell;
    Vector2 place;
    Vector2 lastPlace; // one step ago
    int targetRow = -1; // it falls there
    float speed = 0;    // units a step
    bool isMarked = false;        // by a lightball: nothing else clears it, and it falls no further
    int markedAt = 0;             // the step in which the marker reaches it, and one sees it
    bool isPropellerGoal = false;
    int seat = 0; // of two that are swapped or turn about each other: 1 was moved onto -1
    bool turnsLeft = false; // with its passenger
    int createdAt = -1000; // a special piece that a match has left
    int landedAt = -1000;
    float flown = 0;       // of a propeller: the share of its way

    // While it is moved.
    Vector2 glideFrom;
    Vector2 glideTo;
    int glideSteps = 0;
    Ease glideEase;
};

struct SavedPiece
{
    MinigameSwapPieceTypes type{};
    Cell cell;
};

struct RoundTarget
{
    MinigameSwapPieceTypes type{};
    int remaining = 0;
};

// The whole match-three, with a clock of its own: a step is 1/60 s of play. It can be played while it moves. What it
// does depends on nothing but its steps, its moves and its chances; events tell what has begun.
class MatchBoard
{
public:
    static constexpr float StepSeconds = 1.0f / 60;
    static constexpr int Steps(float seconds) { return static_cast<int>(seconds * 60 + 0.5f); }

    using Chance = std::function<int(int)>; // 0 to below
    explicit MatchBoard(Chance any) : _any(std::move(any)) {}

    // Without pieces, or with none that can be, it is a fresh board.
    void Fill(const std::vector<SavedPiece>& saved = {});
    void PrepareRound(int moves, std::vector<RoundTarget> targets);
    void SetMoves(int moves) { _moves = moves; } // to go on after a lost round
    void Start();                                // until the round is won or lost
    void Step();
    std::vector<BoardEvent> TakeEvents() { return std::exchange(_events, {}); }

    // The player. All say whether anything came of it.
    bool IsOpen() const; // for moves
    bool Swap(Cell from, Cell to);
    bool Tap(Cell cell); // sets off a special piece
    bool Hammer(Cell cell);
    bool Bomb(Cell cell);
    bool CanBeHeld(Cell cell) const; // a piece that rests

    const std::vector<std::unique_ptr<BoardPiece>>& Pieces() const { return _pieces; }
    const BoardPiece* At(Cell cell) const { return Holds(cell) ? _cells[cell.row][cell.column] : nullptr; }
    const std::vector<MinigameSwapHintData>& Hints() const { return _hints; }
    const std::vector<RoundTarget>& Targets() const { return _targets; }
    bool IsAllTargetsCleared() const;
    int Moves() const { return _moves; }
    int Now() const { return _now; }
    bool IsInPhase() const { return _isInPhase; }

    // As it will be once what is under way has come to its end, or hasn't begun.
    std::vector<SavedPiece> PiecesToSave() const;
    int MovesToSave() const;

private:
    using Piece = BoardPiece;
    using State = BoardPiece::State;
    using Type = MinigameSwapPieceTypes;

    struct SwapUnderWay
    {
        int first = 0;
        int second = 0;
        int end = 0;
        enum { Forward, Back, Pair } kind = Forward;
    };
    struct Merge
    {
        int starter = 0;
        std::vector<int> others;
        Type result{};
        int end = 0;
    };
    struct RocketLine
    {
        Cell start;
        bool isUpright = false;
        int begin = 0;
    };
    struct Flight
    {
        int propeller = 0;
        int goal = 0; // a piece
        Cell goalCell;
        bool isCellEnough = false;
        Vector2 start, bend, end;
        float speed = 0;
        float progress = 0;
    };
    struct Marking
    {
        int lightball = 0;
        Type colour{};
        Type leaves{}; // special pieces instead of nothing
        int next = 0;
        int settled = 0;
        int waited = 0;
        int lastSent = 0;
        enum { Settling, Sending, Ending } phase = Settling;
        std::vector<int> marked;
    };
    struct Due
    {
        int step = 0;
        std::function<void()> action;
    };

    // Board.cpp
    static bool Holds(Cell cell) { return cell.column >= 0 && cell.column < BoardMeasures::Size && cell.row >= 0 && cell.row <= BoardMeasures::HiddenRow; }
    Piece* PieceAt(Cell cell) { return Holds(cell) ? _cells[cell.row][cell.column] : nullptr; }
    Piece* Find(int id) const;
    Piece& SpawnPiece(Type type, Cell cell);
    void PutInto(Piece& piece, Cell cell);
    void DetachPiece(Piece& piece);
    void DespawnPiece(Piece& piece);
    void SetState(Piece& piece, State state);
    void Glide(Piece& piece, Vector2 to, float seconds, Ease ease);
    void Do(float seconds, std::function<void()> action);
    void KeepBusy(float seconds) { _busyUntil = std::max(_busyUntil, _now + Steps(seconds)); }
    void Lock(float seconds) { _lockedUntil = std::max(_lockedUntil, _now + Steps(seconds)); }
    void Tell(BoardEvent event) { _events.push_back(event); }
    BoardView View() const;
    Type AnyColour() { return static_cast<Type>(1 + _any(ColourCount)); }
    void FillFresh();
    Type ColourWithoutMatch(Cell cell);
    std::vector<Cell> AllCells() const;
    void RunDue();
    void MovePieces();

    // Falling.cpp
    void CollapsePieces();
    bool IsFree(Cell cell) const;
    void Refill(int column);
    void Fall(Piece& piece);
    bool GoesOnFalling(Piece& piece);
    void Land(Piece& piece);
    void CheckWaitingPieces();
    bool CheckIfPieceIsReadyForMatchCheck(const Piece& piece) const;

    // Phases.cpp
    bool IsAnyEffectRunning() const; // that may still clear something
    bool CheckIfIsActionPhaseActive() const;
    void UpdatePhase();
    void Rest();
    void ShuffleBoard();
    void MixPieces();

    // Moves.cpp
    static bool CanMove(const Piece* piece);
    static bool IsClearable(const Piece& piece);
    void TakeMove();
    void NormalSwapPieces(Piece& first, Piece& second, bool isBack);
    void SpecialSwapPieces(Piece& first, Piece& second);
    void EndSwaps();
    std::vector<Piece*> ReleaseSwappedPieces(const SwapUnderWay& swap);
    void OnNormalSwap(const SwapUnderWay& swap);
    void OnSpecialSwap(const SwapUnderWay& swap);
    void ProcessMatchDatas(std::vector<MinigameSwapMatchData> matches);
    void ClearNormalMatchPieces(const MinigameSwapMatchData& match);
    void CombineMatchPieces(const MinigameSwapMatchData& match);
    void EndMerges();

    // Effects.cpp
    void Count(const Piece& piece, BoardEvent collected);
    void ClearPiece(Piece* piece, BoardEvent collected = {});
    void Vanish(Piece& piece);
    bool ActivatePowerupPiece(Piece* piece, Type swappedWith = Type::None);
    void ClearArea(Cell centre, int radius);
    void ClearAdjacentPieces(Cell cell);
    void StartRocket(Cell cell, Type type);
    void FlyRockets();
    void Explode(Cell cell, int radius);
    void GoOff(Type type, Cell cell);

    // SpecialSwaps.cpp
    void RunSpecialSwap(Piece& first, Piece& second);
    void TurnUntil(Piece& first, Piece& second, float seconds, std::function<void()> goOff);
    void OnTNTAndTNTSpecialSwap(Piece& first, Piece& second);
    void OnLightballAndLightballSpecialSwap(Piece& first, Piece& second);
    void OnTNTAndRocketSpecialSwap(Piece& first, Piece& second);
    void OnRocketAndRocketSpecialSwap(Piece& first, Piece& second);
    void OnLightballAndOtherPowerupSpecialSwap(Piece& lightball, Piece& other, Cell centre);
    void OnPropellerAndPropellerSpecialSwap(Piece& first, Piece& second);
    void OnPropellerAndRocketOrTNTSpecialSwap(Piece& propeller, Piece& passenger, Cell centre);

    // Propellers.cpp
    void LiftOff(Piece& propeller);
    void FlyPropellers();
    bool Fly(Flight& flight); // false when it has arrived
    void ChooseGoal(Flight& flight);
    Piece* GetRandomTargetPiece();
    Piece* GetRandomNotTargetPiece();
    Piece* AnyPieceOf(std::vector<Type> types);
    void Arrive(const Flight& flight);

    // Lightballs.cpp
    Type GetMostCommonInstantiatedPieceTypeForLightball() const;
    void StartMarking(Piece& lightball, Type colour, Type leaves);
    void RunMarkings();
    bool Run(Marking& marking); // false when it has ended
    Piece* NextToMark(const Marking& marking);
    void Mark(int id, Type leaves);
    void EndMarking(const Marking& marking);
    void ActivateCreatedPieces(std::vector<int> ids, Type type);

    Chance _any;
    std::vector<std::unique_ptr<Piece>> _pieces;
    std::array<std::array<Piece*, BoardMeasures::Size>, BoardMeasures::Size + 1> _cells{};
    std::array<std::array<int, BoardMeasures::Size>, BoardMeasures::Size> _closedUntil{}; // nothing falls into a rocket's row
    std::vector<SwapUnderWay> _swaps;
    std::vector<Merge> _merges;
    std::vector<RocketLine> _rockets;
    std::vector<Flight> _flights;
    std::vector<Marking> _markings;
    std::vector<Due> _due;
    std::vector<int> _waitingForMatchCheckPieces;
    std::vector<MinigameSwapHintData> _hints;
    std::vector<RoundTarget> _targets;
    std::vector<BoardEvent> _events;
    int _moves = 0;
    int _now = 0;
    int _lastId = 0;
    int _busyUntil = 0;   // effects run out
    int _lockedUntil = 0; // nobody may disturb a pair
    int _cascade = 0;
    bool _isInPhase = false;
    bool _isPlaying = false; // between the start and the end of a round
};
