/*
 * Builds the whole table once: the piles as children of the area, the cards as children of the
 * card layer, and the logic component that knows them both. The piles come first, since the
 * elements for the left and the right hand, the stock's thickness and its touch area are attached
 * to piles that already stand in AllDeckArray. The cards are created last and all in the middle of
 * their layer; dealing them is not done here. What is built belongs to the scene, so the builder
 * itself can go afterwards.
 */
#include "minigames/solitaire/look/TableTemplate.h"

#include "foundation/ui/kit/Palette.h"
#include "minigames/solitaire/look/CardShadows.h"
#include "minigames/solitaire/look/TablePicture.h"
#include "minigames/solitaire/table/HandOrientationElement.h"
#include "minigames/solitaire/table/MinigameSolitaireCardController.h"
#include "minigames/solitaire/table/MinigameSolitaireCardShirtController.h"
#include "minigames/solitaire/table/MinigameSolitaireDeckController.h"
#include "minigames/solitaire/table/TableMeasures.h"

namespace
{
constexpr float TopRow = 274 * TableMeasures::PictureUnit; // from the area's top edge to the middle of the cards
constexpr float Columns = 522 * TableMeasures::PictureUnit;

// SpriteScale and the own size use the same unit, so the image gets the size of its drawing,
// measured in table units.
Ref<Image> Picture(ui::Parent parent, Vector2 place, const Sprite& sprite)
{
    const auto image = ui::Image(parent, ui::At(place.x, place.y), sprite);
    image->SpriteScale = TableMeasures::PictureUnit;
    image->SetOwnSize(TableMeasures::PictureUnit);
    return image;
}

Ref<Image> Glow(ui::Parent parent)
{
    // The negative margin lets the glow reach beyond its parent by GlowWidth on all sides.
    const auto glow =
        ui::Image(parent, ui::Fill(-TableMeasures::GlowWidth), solitaire::TablePicture("glow"), Palette::Yellow);
    glow->SpriteScale = TableMeasures::PictureUnit;
    glow->Object().SetActive(false);
    return glow;
}

// A card's place in one of the seven columns; what is wider reaches on to the right or to the left.
ui::Place PlaceAt(float column, float fromTop, float wider = 0)
{
    // Anchored to the middle of the area's top edge, so column 3 is the centre, column 0 lies
    // three steps to the left and column 6 three to the right.
    ui::Place place;
    place.anchorMin = place.anchorMax = {0.5f, 1};
    place.position = {(column - 3) * TableMeasures::ColumnStep, -fromTop};
    place.size = {TableMeasures::CardWidth + std::abs(wider), TableMeasures::CardHeight};
    // Keeps the pivot on the middle of the card's own place, however wide the pile is. With a card
    // 100 wide and wider = 50, the size is 150 and the pivot 50/150, so 50 lie to the left and 100
    // to the right. With wider = -50 the pivot is 100/150, and the extra width goes to the left.
    place.pivot.x = (TableMeasures::CardWidth / 2 + std::max(-wider, 0.0f)) / place.size.x;
    return place;
}

// Meant for a single Build: a second one would append the cards and the hand elements to the
// table's lists again.
class TableBuilder
{
public:
    TableBuilder(ui::Parent area, ui::Parent cardLayer, Ref<SolitaireGame> game)
        : _area(area), _cardLayer(cardLayer), _game(game),
          _table(cardLayer->Add<MinigameSolitaireCardLogicController>())
    {
        _table->GameManagerComponent = game;
        cardLayer->Add<CardShadows>()->CardLogicComponent = _table;
        cardLayer->Add<MinigameSolitaireCardShirtController>()->CLComponent = _table;
    }

    Ref<MinigameSolitaireCardLogicController> Build()
    {
        // For the left hand the ace piles move three columns to the right and keep their order,
        // which frees columns 0 to 2 for the stock and the waste.
        for (int i = 0; i < solitaire::AceDeckCount; ++i)
            AddForBothHands(solitaire::FirstAceDeck + i, "place_foundation", PlaceAt(i, TopRow),
                            PlaceAt(i + 3, TopRow));
        for (int i = 0; i < solitaire::BottomDeckCount; ++i)
            AddDeck(solitaire::FirstBottomDeck + i, "place_column", PlaceAt(i, Columns));
        // Open towards the stock; a single card lies beside it.
        const float tray = TableMeasures::ColumnStep;
        AddForBothHands(solitaire::WasteDeck, "place_waste", PlaceAt(4, TopRow, tray), PlaceAt(2, TopRow, -tray));
        // A second element on the waste pile, kept out of _handOrientationElements. It needs the
        // pile from the call before, and its places are one column nearer to the stock: 5 instead
        // of 4, or 1 instead of 2.
        _table->_oneCardWasteElement = AddHandElement(solitaire::WasteDeck, PlaceAt(5, TopRow), PlaceAt(1, TopRow));
        AddForBothHands(solitaire::PackDeck, "pack_deck_rotate", PlaceAt(6, TopRow), PlaceAt(0, TopRow));
        AddThickness(_table->PackDeck());
        AddTouchArea(_table->PackDeck());
        for (int i = 0; i < solitaire::CardCount; ++i)
            AddCard(i);
        return _table;
    }

private:
    Ref<MinigameSolitaireDeckController> AddDeck(int number, const std::string& sprite, ui::Place place)
    {
        const auto deck =
            ui::Box(_area, place, "Deck" + std::to_string(number))->Object().Add<MinigameSolitaireDeckController>();
        deck->CardLogicComponent = _table;
        deck->DeckNum = number;
        deck->Type = solitaire::TypeOf(number);
        deck->_backgroundImage =
            ui::Image(deck, ui::Fill(), MinigameSolitaireConstants::PATH_TO_DECKS_IN_RESOURCES + sprite);
        deck->_backgroundImage->SpriteScale = TableMeasures::PictureUnit;
        deck->GlowImage = Glow(deck);
        // Stored under its own number, where AddHandElement looks it up; DeckNum is the same
        // index.
        return _table->AllDeckArray[number] = deck;
    }

    void AddForBothHands(int number, const std::string& sprite, ui::Place right, ui::Place left)
    {
        // The pile starts in its place for the right hand, and the element keeps both places for a
        // later change.
        AddDeck(number, sprite, right);
        _table->_handOrientationElements.push_back(AddHandElement(number, right, left));
    }

    Ref<HandOrientationElement> AddHandElement(int number, ui::Place right, ui::Place left)
    {
        const auto deck = _table->AllDeckArray[number];
        const auto element = deck->Object().Add<HandOrientationElement>();
        element->RectRoot = deck->Object().Rectangle();
        // Two empty boxes serve as marks for the places; they are siblings of the pile, so they
        // stay where they are when it moves.
        element->RightTransformRef = ui::Box(_area, right, "RightHand");
        element->LeftTransformRef = ui::Box(_area, left, "LeftHand");
        return element;
    }

    // The edges of the cards below the top one.
    void AddThickness(Ref<MinigameSolitaireDeckController> deck)
    {
        const std::string back = MinigameSolitaireConstants::PATH_TO_CARD_BACKS_IN_RESOURCES + GameVisuals().Back;
        const auto below = [&](float distance, const std::string& sprite)
        { return Picture(deck, {0, -distance * TableMeasures::PictureUnit}, sprite); };
        // Created from the deepest upwards, so that the nearer edge covers the farther one. The
        // list handed to the table has a different order: shadow, upper, lower.
        const auto shadow = below(15, solitaire::TablePicture("card_shadow"));
        const auto lower = below(8, back);
        const auto upper = below(4, back);
        _table->_packThickness = {shadow, upper, lower};
    }

    // In front of the cards: a finger there means the stock, also while a card still leaves it.
    void AddTouchArea(Ref<MinigameSolitaireDeckController> deck)
    {
        const auto touch = ui::Block(deck, ui::Fill(), Color::Clear());
        touch->TakesTouches = true;
        // The pile hangs below the card layer, so without an order of its own this area would lie
        // behind the cards.
        touch->SetOrder(1);
    }

    void AddCard(int number)
    {
        const auto place = ui::Centre(TableMeasures::CardWidth, TableMeasures::CardHeight);
        const auto card = ui::Box(_cardLayer, place, "Card" + std::to_string(number))
                              ->Object()
                              .Add<MinigameSolitaireCardController>();
        card->_minigameSolitaireSceneController = _game;
        card->CardLogicComponent = _table;
        // The shadow is created before the background so that it lies behind it, and is set lower
        // by ShadowDepth so that its edge shows.
        card->ShadowImage = Picture(card, {0, -TableMeasures::ShadowDepth}, solitaire::TablePicture("card_shadow"));
        card->BackgroundImage = ui::Image(card, ui::Fill(), {});
        card->BackgroundImage->TakesTouches = true;
        card->GlowImage = Glow(card);
        // Cards are appended in the order of their numbers, so card i stands at index i.
        _table->CardsArray.push_back(card);
    }

    CardVisualData GameVisuals() const
    {
        // Relies on the constructor, which has put this component on the card layer.
        return _cardLayer->Find<MinigameSolitaireCardShirtController>()->VisualData();
    }

    ui::Parent _area;
    ui::Parent _cardLayer;
    Ref<SolitaireGame> _game;
    Ref<MinigameSolitaireCardLogicController> _table;
};
} // namespace

Ref<MinigameSolitaireCardLogicController> BuildSolitaireTable(ui::Parent area, ui::Parent cardLayer,
                                                              Ref<SolitaireGame> game)
{
    return TableBuilder(area, cardLayer, game).Build();
}
