# Every library folder, and the folders whose headers it may include: those that it USES, and what these use in turn.
# A name above several folders ("engine") stands for all of them that are listed before.
#
# One block for each top folder, from the ground up: a folder uses only what stands before it.
#
# USES       folders of the project
# LIBRARIES  outside libraries, by their pkg-config names

# Knows nothing of the game.
folder(engine/core)
folder(engine/data      USES engine/core                  LIBRARIES RapidJSON)
folder(engine/net       USES engine/data                  LIBRARIES libcurl libcrypto wslay)
folder(engine/scene     USES engine/core)
folder(engine/tween     USES engine/scene)
folder(engine/pool      USES engine/tween)
folder(engine/render    USES engine/tween engine/data     LIBRARIES epoxy libpng)
folder(engine/text      USES engine/render                LIBRARIES sdl2 SDL2_ttf)
folder(engine/particles USES engine/render)
folder(engine/input     USES engine/render)
folder(engine/bodies    USES engine/input                  LIBRARIES box2d)
folder(engine/canvas    USES engine/input)
folder(engine/lists     USES engine/canvas)
folder(engine/ui        USES engine/lists engine/text)
folder(engine/clips     USES engine/ui)
folder(engine/sound     USES engine/data engine/tween     LIBRARIES openal)
folder(engine/app       USES engine                       LIBRARIES sdl2)

# The maker's library, and stand-ins for outside services.
folder(plugins/kivo          USES engine)
folder(plugins/kivo/grid     USES engine)
folder(plugins/providers     USES plugins/kivo)
folder(plugins/kivo/platform USES plugins/providers)

# Clock, logs, registry, device, look, how pages and popups open.
folder(foundation/types)
folder(foundation/registry       USES engine)
folder(foundation/time           USES engine)
folder(foundation/util           USES engine foundation/types LIBRARIES libcrypto)
folder(foundation/log            USES foundation/time foundation/util)
folder(foundation/device         USES engine)
folder(foundation/view           USES plugins/kivo foundation/util)
folder(foundation/ui             USES engine)
folder(foundation/ui/kit         USES engine)
folder(foundation/ui/information USES foundation/ui)
folder(foundation/ui/tutorial    USES foundation/ui)
folder(foundation/ui/widgets     USES foundation/ui foundation/time foundation/registry foundation/util plugins/kivo)
folder(foundation/ui/screens     USES foundation/ui foundation/registry foundation/log foundation/device plugins/kivo)

# The player record, and all talk with the server.
folder(backend/crypto      USES foundation/util LIBRARIES libcrypto)
folder(backend/records     USES foundation/util)
folder(backend/messages    USES backend/records)
folder(backend/firebase    USES plugins/providers foundation/log)
folder(backend/requests    USES backend/messages backend/crypto backend/firebase foundation/device foundation/registry)
folder(backend/signin      USES backend/requests)
folder(backend/session     USES plugins/kivo foundation/registry foundation/log)
folder(backend/account     USES backend/signin backend/session)
folder(backend/accountdata USES backend/account)
folder(backend/sync        USES backend/account)
folder(backend/consent     USES plugins/kivo/platform)
folder(backend/switching   USES backend/account foundation/ui/screens)
folder(backend/social      USES backend/switching plugins/kivo/platform)

# Ads, analytics, reminders, reviews.
folder(services/receipts             USES foundation/log)
folder(services/attribution          USES services/receipts backend/account)
folder(services/gameanalytics        USES services/receipts plugins/providers)
folder(services/analytics            USES services/attribution services/gameanalytics backend/social backend/accountdata)
folder(services/advertising/provider USES plugins/providers foundation/ui)
folder(services/advertising          USES services/advertising/provider services/analytics)
folder(services/advertising/pages    USES foundation/ui/screens)
folder(services/notifications        USES plugins/kivo/platform)
folder(services/review               USES plugins/providers foundation/ui/kit services/analytics)
folder(services/tracking             USES plugins/kivo foundation/types)

# Crystals, gold, gifts, limits, power-ups, purchases.
folder(economy                  USES services/analytics backend/sync)
folder(economy/purchases/store  USES backend/requests)
folder(economy/purchases        USES economy/purchases/store economy)
folder(economy/purchases/shop   USES economy/purchases foundation/ui/information)
folder(economy/purchases/offers USES economy/purchases)
folder(economy/widgets          USES economy services/advertising foundation/ui/screens foundation/ui/kit foundation/ui/widgets)

# Start-up, scene changes, settings, warnings.
folder(app/warnings         USES backend/requests foundation/ui/screens foundation/ui/widgets)
folder(app/config           USES services/analytics)
folder(app/measuring        USES backend/account)
folder(app/loading          USES services/analytics)
folder(app/startup/sequence USES app/config app/loading services)
folder(app/startup          USES app/startup/sequence economy/purchases)

# Pets, eggs and their screens.
folder(pets/parts          USES backend/records)
folder(pets/body           USES pets/parts)
folder(pets/view           USES pets/body foundation/registry)
folder(pets/generator      USES pets/view backend/account)
folder(pets/offers         USES backend/account)
folder(pets/inventory      USES backend/sync services/analytics)
folder(pets/widgets        USES pets/inventory pets/offers pets/generator app/warnings)
folder(pets/eggs/pet       USES pets/view)
folder(pets/eggs/egg       USES pets/eggs/pet pets/generator pets/offers foundation/view)
folder(pets/eggs/stage     USES pets/eggs/egg pets/widgets)
folder(pets/eggs/pages     USES pets/eggs/stage foundation/ui/tutorial)
folder(pets/eggs/popup     USES pets/widgets)
folder(pets/inventory/page USES pets/widgets)
folder(pets/info           USES pets/widgets)
folder(pets/leaderboard    USES pets/widgets)
folder(pets/testscene      USES pets/generator pets/offers foundation/ui/kit)

# The frame, and each game.
folder(minigames/frame/leaderboards     USES backend/accountdata foundation/ui/screens)
folder(minigames/frame/progress         USES foundation/types plugins/kivo)
folder(minigames/frame/catalogue        USES foundation/types foundation/registry)
folder(minigames/frame/score)
folder(minigames/frame/bars             USES economy/widgets)
folder(minigames/frame/powerups         USES minigames/frame/bars)
folder(minigames/frame/hud              USES minigames/frame/powerups foundation/view)
folder(minigames/frame/revive           USES minigames/frame/bars)
folder(minigames/frame/result           USES app/loading foundation/ui/screens foundation/ui/kit)
folder(minigames/frame/boards           USES minigames/frame/result minigames/frame/leaderboards minigames/frame/catalogue pets/view foundation/ui/widgets services/analytics)
folder(minigames/frame/older            USES economy/widgets engine/clips)
folder(minigames/frame/scene            USES minigames/frame app/loading)
folder(minigames/solitaire/rules)
folder(minigames/solitaire/progress     USES minigames/solitaire/rules minigames/frame/progress)
folder(minigames/solitaire/sound        USES engine)
folder(minigames/solitaire/table        USES minigames/solitaire/rules minigames/solitaire/sound backend/account foundation/ui/kit foundation/device)
folder(minigames/solitaire/moves        USES minigames/solitaire/table minigames/solitaire/progress)
folder(minigames/solitaire/hints        USES minigames/solitaire/moves)
folder(minigames/solitaire/statistics   USES plugins/kivo foundation/registry foundation/time)
folder(minigames/solitaire/scene        USES minigames/solitaire/hints minigames/solitaire/statistics minigames/frame services/advertising app/loading)
folder(minigames/solitaire/look         USES minigames/solitaire/scene)
folder(minigames/solitaire/screens      USES minigames/solitaire/look services/review)
folder(minigames/solitaire/settings     USES minigames/solitaire/screens app/config)
folder(minigames/solitaire              USES minigames/solitaire/settings)
folder(minigames/blockpuzzle/rules)
folder(minigames/blast/rules            USES minigames/blockpuzzle/rules)
folder(minigames/blast/board            USES minigames/blast/rules foundation/view foundation/device foundation/registry foundation/ui/kit)
folder(minigames/blast/scene            USES minigames/blast/board minigames/frame)
folder(minigames/blast                  USES minigames/blast/scene)
folder(minigames/zuzariro/rules         USES engine/tween)
folder(minigames/zuzariro/board         USES minigames/zuzariro/rules foundation/view foundation/device foundation/registry)
folder(minigames/zuzariro/hud           USES minigames/zuzariro/board foundation/ui/kit)
folder(minigames/zuzariro/scene         USES minigames/zuzariro/hud minigames/frame pets/generator)
folder(minigames/zuzariro               USES minigames/zuzariro/scene)
folder(minigames/zazuzoz/rules          USES minigames/blockpuzzle/rules)

# The menu: the player's home between the games.
folder(menu/bars  USES foundation/ui/kit)
folder(menu/strip USES menu/bars economy/widgets app/loading minigames/frame/catalogue)
folder(menu/pages     USES menu/strip economy/purchases pets/inventory/page pets/leaderboard)
folder(menu/catalogue USES menu/strip foundation/ui/tutorial)
folder(menu/store     USES menu/strip economy/purchases/shop pets/eggs/popup minigames/frame/bars)
folder(menu/popups    USES economy/widgets minigames/frame/bars app/config services/review)
folder(menu/account   USES pets/widgets)
folder(menu           USES menu/pages menu/catalogue menu/store app/startup app/warnings)

# The island where pets meet.
folder(lobby/link USES backend/account app/loading economy/purchases)
folder(lobby/chat USES backend/account)
folder(lobby/scenery USES foundation/registry foundation/device foundation/util)
folder(lobby/hud USES lobby/chat economy/widgets foundation/ui/screens)
folder(lobby/world USES lobby/link lobby/chat lobby/scenery pets/generator foundation/ui/kit)
folder(lobby USES lobby/hud lobby/world app/warnings services foundation/view)

# Puts all together: the only one that knows everybody. Its main.cpp makes the program.
folder(game USES engine plugins foundation backend services economy app pets minigames menu lobby)

# For tests only: any of them may use it.
folder(engine/testing USES engine)
