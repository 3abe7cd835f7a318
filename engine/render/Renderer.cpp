/*
 * Finds what is visible in the scenes, brings it into drawing order and draws it when the outcome
 * has changed. Visit walks down the object trees and notes visuals and sorting groups in the
 * shared `findings`; then a View for each camera, and one for the window, sorts them and appends
 * to the shared `inOrder`. VisualsInOrder rebuilds both, so its answer holds only until the next
 * call. FillList turns that order into a DrawList, which DrawFrame compares with the one last
 * shown.
 */
#include "engine/render/Renderer.h"

#include <algorithm>
#include <cmath>
#include <typeinfo>
#include <unordered_map>

#include "engine/core/Console.h"
#include "engine/core/Time.h"
#include "engine/render/Camera.h"
#include "engine/render/Graphics.h"
#include "engine/render/Screen.h"
#include "engine/render/Sorting.h"
#include "engine/render/Texture.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Scenes.h"

namespace
{
// What a component is to the renderer. Looked up by its type, which is far quicker than a cast.
struct Role
{
    bool isVisual = false;
    bool isGroup = false;
    bool isModifier = false;
};

const Role& RoleOf(Component& component)
{
    static std::unordered_map<const std::type_info*, Role> roles;
    const std::type_info* type = &typeid(component);
    // The first component of a type costs three casts, later ones a single lookup. The reference
    // handed out stays valid, since an unordered_map doesn't move its elements when it grows.
    const auto found = roles.find(type);
    if (found != roles.end())
        return found->second;
    const Role role{dynamic_cast<Visual*>(&component) != nullptr, dynamic_cast<SortingGroup*>(&component) != nullptr,
                    dynamic_cast<DrawModifier*>(&component) != nullptr};
    return roles.emplace(type, role).first->second;
}

// A visual or a sorting group among its neighbours.
struct Element
{
    int layer = 0;
    int order = 0;
    Vector2 position;
    bool isUi = false; // then no sort axis moves it
    // One of these two is an index into the findings, the other stays -1.
    int visual = -1;
    int group = -1;
    float along = 0; // the camera's sort axis
};

struct FoundVisual
{
    Visual* visual;
    Matrix world;
    float alpha;
    float canvasScale;
    bool isClipped;
    // Still in world space; View turns it into pixels.
    Rect clip;
};

struct FoundGroup
{
    // Null means that the group isn't tied to one camera.
    const Camera* shownBy = nullptr;
    std::vector<Element> elements;
};

// Everything that can be seen from anywhere. Kept between the frames for its memory only.
struct Findings
{
    static constexpr int Ground = 0; // the group of what is in no other
    static constexpr int Window = 1; // the group of what covers the window

    std::vector<FoundVisual> visuals;
    std::vector<FoundGroup> groups;
    // How many groups are in use. Those behind them are spares that keep the memory of their
    // elements.
    int groupCount = 0;

    int AddGroup(const Camera* shownBy)
    {
        // Growing may move the groups, so a reference to one doesn't survive this call. That is
        // why places and elements hold indices.
        if (groupCount == static_cast<int>(groups.size()))
            groups.emplace_back();
        groups[groupCount].shownBy = shownBy;
        groups[groupCount].elements.clear();
        return groupCount++;
    }

    void Clear()
    {
        visuals.clear();
        groupCount = 0;
        // These two become Ground and Window, so they must be the first and in this order.
        AddGroup(nullptr);
        AddGroup(nullptr);
    }
};
Findings findings;

std::vector<DrawnVisual> inOrder;
// Raised by each VisualsInOrder. A visual that carries an older number wasn't found last time, so
// its place needn't be wiped.
uint32_t currentRound = 0;

// Alphas multiply and clips intersect: 0 to 100 narrowed by 50 to 200 leaves 50 to 100.
void Narrow(DrawScope& scope, const DrawScope& by)
{
    scope.alpha *= by.alpha;
    if (!by.isClipped)
        return;
    if (scope.isClipped)
    {
        scope.clip.min = {std::max(scope.clip.min.x, by.clip.min.x), std::max(scope.clip.min.y, by.clip.min.y)};
        scope.clip.max = {std::min(scope.clip.max.x, by.clip.max.x), std::min(scope.clip.max.y, by.clip.max.y)};
        return;
    }
    scope.isClipped = true;
    scope.clip = by.clip;
}

// What a camera shows. Without one world places are pixels.
class View
{
public:
    explicit View(const Camera* camera) : _camera(camera), _toScreen(camera ? camera->ToScreen() : Matrix{}) {}

    // In drawing order.
    void Collect(FoundGroup& group) const
    {
        Sort(group.elements);
        for (const Element& element : group.elements)
        {
            // An inner group is unfolded where it stands, so nothing from outside gets between its
            // elements. One that belongs to another camera is left out with all it contains.
            if (element.visual >= 0)
                inOrder.push_back(ToScreen(findings.visuals[element.visual]));
            else if (FoundGroup& inner = findings.groups[element.group]; !inner.shownBy || inner.shownBy == _camera)
                Collect(inner);
        }
    }

private:
    void Sort(std::vector<Element>& elements) const
    {
        const Vector2 axis = _camera ? _camera->SortAxis : Vector2{};
        if (axis != Vector2{})
            for (Element& element : elements)
                element.along = element.isUi ? 0 : element.position.x * axis.x + element.position.y * axis.y;

        // Layer decides before order, and order before the sort axis. With an axis of (0, 1), what
        // stands at y = 5 is drawn before, and so behind, what stands at y = 2.
        const auto isBehind = [](const Element& a, const Element& b)
        {
            if (a.layer != b.layer)
                return a.layer < b.layer;
            if (a.order != b.order)
                return a.order < b.order;
            return a.along > b.along;
        };
        // Equal elements must keep the order in which Visit found them, parents before children,
        // hence the stable sort. The check spares it when the elements are in order already.
        if (!std::is_sorted(elements.begin(), elements.end(), isBehind))
            std::stable_sort(elements.begin(), elements.end(), isBehind);
    }

    DrawnVisual ToScreen(const FoundVisual& found) const
    {
        DrawnVisual drawn;
        drawn.visual = found.visual;
        drawn.toScreen = _toScreen * found.world;
        drawn.alpha = found.alpha;
        // Leaves out the scaling between canvas and visual: a canvas scale of 0.01 seen at 100
        // pixels a unit gives 1, however much the visual itself is enlarged.
        drawn.restingScale = found.canvasScale * _toScreen.axisY.Length();
        drawn.isClipped = found.isClipped;
        if (found.isClipped)
            drawn.clip = BoundsOnScreen(found.clip);
        return drawn;
    }

    // The upright rectangle around the turned one. Both edges add to each side: 4 by 2 units at 10
    // pixels a unit, turned by 90 degrees, have the edges (0, 40) and (-20, 0) and take 20 by 40
    // pixels.
    Rect BoundsOnScreen(const Rect& world) const
    {
        const Vector2 centre = _toScreen.Apply(world.Centre()).XY();
        const Vector2 size = world.Size();
        const Vector2 x = _toScreen.axisX.XY() * size.x;
        const Vector2 y = _toScreen.axisY.XY() * size.y;
        return Rect::FromCentre(centre, {std::fabs(x.x) + std::fabs(y.x), std::fabs(x.y) + std::fabs(y.y)});
    }

    const Camera* _camera;
    Matrix _toScreen;
};

DrawList shown; // what the window shows
// True at first, so that the first frame is drawn without a comparison.
bool isShownLost = true;

// The scene before and the way to the new one have left large pictures on the graphics card. They go
// as soon as everything has come to rest.
void ForgetPicturesOfLastScene()
{
    constexpr double secondsUntilRest = 5;
    static Ref<SceneObject> scene;
    static double restingFrom = 0;
    // A new root starts the wait afresh: if it comes at second 10, the textures go at second 15.
    if (scene != &Scenes::Root())
    {
        scene = &Scenes::Root();
        restingFrom = Time::UnscaledNow() + secondsUntilRest;
    }
    // 0 means that this scene has been dealt with.
    if (restingFrom == 0 || Time::UnscaledNow() < restingFrom)
        return;
    restingFrom = 0;
    // DrawFrame calls this before it fills the next list, so `shown` is still what was drawn last.
    Texture::ForgetFilesNotIn(shown);
}
} // namespace

bool DrawnVisual::Contains(Vector2 screen) const
{
    const Matrix seen = toScreen.WithoutDepth();
    // A flattened visual has no inverse, and no point can hit it.
    if (seen.IsFlat() || (isClipped && !clip.Contains(screen)))
        return false;
    // The point is taken back into the visual's own space, so that turned visuals are tested by
    // their real outline and not by an upright box.
    return visual->LocalBounds().Contains(seen.Inverse().Apply(screen).XY());
}

// What an object hands down to its children.
struct Renderer::Place
{
    Matrix world;
    DrawScope scope;
    // Stays 0 until an object with a world place of its own is met.
    float canvasScale = 0;
    bool isUi = false; // also what is no rectangle but lies on one, such as a pet on a button
    int group = Findings::Ground;
};

const std::vector<DrawnVisual>& Renderer::VisualsInOrder()
{
    findings.Clear();
    // Comes first, so that where all else is equal the current scene lies in front.
    Visit(Scenes::PersistentRoot(), {});
    Visit(Scenes::Root(), {});

    inOrder.clear();
    // Each camera goes through the same ground group, so a visual may occur several times in the
    // order. Later cameras draw over earlier ones, and the window's group over them all.
    for (const auto& camera : Camera::AllActive())
        View(&*camera).Collect(findings.groups[Findings::Ground]);
    View(nullptr).Collect(findings.groups[Findings::Window]);

    ++currentRound;
    for (std::size_t i = 0; i < inOrder.size(); i++)
    {
        inOrder[i].visual->_drawnInRound = currentRound;
        // Of a visual that several cameras show, the last and so frontmost place remains.
        inOrder[i].visual->_drawPlace = static_cast<int>(i);
    }
    return inOrder;
}

void Renderer::Visit(SceneObject& object, const Place& parent)
{
    // Takes the whole branch below with it.
    if (!object.IsActiveSelf())
        return;
    Place place = PlaceOf(object, parent);

    bool hasVisual = false;
    // Visuals are added only after this loop, so that a group or modifier also affects visuals
    // that stand before it in the same object.
    for (const auto& component : object._components)
    {
        const Role& role = RoleOf(*component);
        if (!component->IsEnabled())
            continue;
        hasVisual = hasVisual || role.isVisual;
        if (role.isGroup)
            EnterGroup(static_cast<const SortingGroup&>(*component), place);
        if (role.isModifier)
        {
            DrawScope scope;
            dynamic_cast<const DrawModifier&>(*component).Modify(scope);
            Narrow(place.scope, scope);
        }
    }
    if (hasVisual)
        AddVisuals(object, place);
    for (const auto& child : object._children)
        Visit(*child, place);
}

Renderer::Place Renderer::PlaceOf(const SceneObject& object, const Place& parent)
{
    Place place = parent;
    place.isUi = parent.isUi || object.Rectangle();
    // Such an object ignores its parent's matrix and measures the canvas scale anew, but the
    // parent's alpha, clip and group still apply.
    if (object._worldPlace)
    {
        place.world = object._worldPlace->WorldMatrix();
        place.canvasScale = place.world.axisY.Length();
    }
    else
        place.world = parent.world * object.LocalMatrix();
    return place;
}

void Renderer::EnterGroup(const SortingGroup& group, Place& place)
{
    Element element{group.SortingLayer, group.Order, place.world.origin.XY(), place.isUi};
    element.group = findings.AddGroup(group.ShownBy().Get());
    // Indexed after AddGroup, which may have moved the groups. A group that covers the window is
    // taken out of the group around it and so is drawn after the cameras' visuals.
    findings.groups[group.CoversWindow() ? Findings::Window : place.group].elements.push_back(element);
    // From here on the object's own visuals and its children go into the new group; a second group
    // on the same object is nested in the first.
    place.group = element.group;
}

void Renderer::AddVisuals(SceneObject& object, const Place& place)
{
    for (const auto& component : object._components)
    {
        if (!RoleOf(*component).isVisual || !component->IsEnabled())
            continue;
        auto& visual = static_cast<Visual&>(*component);
        Element element{visual._sortingLayer, visual._order, place.world.origin.XY(), place.isUi};
        // The index the visual gets by the push_back at the end of the loop.
        element.visual = static_cast<int>(findings.visuals.size());
        findings.groups[place.group].elements.push_back(element);
        const DrawScope& scope = place.scope;
        findings.visuals.push_back({&visual, place.world, scope.alpha, place.canvasScale, scope.isClipped, scope.clip});
    }
}

int Renderer::DrawOrder(const SceneObject& object)
{
    int frontmost = -1;
    for (const auto& component : object._components)
    {
        if (!RoleOf(*component).isVisual)
            continue;
        const auto& visual = static_cast<const Visual&>(*component);
        // Places from earlier rounds don't count, so an object that is no longer found answers -1.
        if (visual._drawnInRound == currentRound)
            frontmost = std::max(frontmost, visual._drawPlace);
    }
    for (const auto& child : object._children)
        frontmost = std::max(frontmost, DrawOrder(*child));
    return frontmost;
}

void Renderer::FillList(DrawList& list)
{
    const auto cameras = Camera::AllActive();
    // The first camera's background fills the screen, whatever the others have.
    list.Begin(Screen::Size(), cameras.empty() ? Color::Black() : cameras.front()->Background);
    for (const DrawnVisual& drawn : VisualsInOrder())
    {
        if (drawn.alpha * drawn.visual->Alpha() <= 0)
            continue;
        list.Enter(drawn);
        // A visual that throws is reported, and the drawing goes on with the next one.
        try
        {
            drawn.visual->Draw(list);
        }
        catch (...)
        {
            Console::CurrentException();
        }
    }
    list.End();
}

bool Renderer::DrawFrame()
{
    static DrawList next;
    if (!Graphics::IsReady())
        return false;
    ForgetPicturesOfLastScene();
    FillList(next);
    // Nothing is drawn then, and the window keeps what it shows.
    if (!isShownLost && next.LooksLike(shown))
        return false;
    // The two lists change roles instead of being copied; the old one is filled anew in the next
    // frame.
    std::swap(next, shown);
    isShownLost = false;
    Graphics::Draw(shown, Screen::NativeSize());
    return true;
}

Picture Renderer::TakePicture()
{
    if (!Graphics::IsReady())
    {
        Console::Error("No picture can be taken: there are no graphics here");
        return {};
    }
    // A list of its own, so that `shown` still describes the window.
    DrawList list;
    FillList(list);
    // Texts may have been drawn anew on the way, which the next frame couldn't tell.
    DrawAnew();
    return Graphics::TakePicture(list);
}

void Renderer::DrawAnew()
{
    // Draws nothing itself: the next DrawFrame skips the comparison.
    isShownLost = true;
}
