import type {Effects} from '@lmco/core-runtime';
import {none} from '@lmco/core-runtime';
import type {IconName} from '@lmco/dsgn-sstm';
import {publicOlvaLoyaltyEntryApi} from '@lmco/fmodule-olva-loyalty-registration';
import {publicB2BCoreApi, SelectScenarioSource} from '@lmco/smodule-b2b-core';
import {showDaasFx} from '@lmco/smodule-daas-select-address';
import type {NavigationRequest, ScreenName} from '@lmco/smodule-navigation';
import {EScreens, makeNavigateEffect} from '@lmco/smodule-navigation';
import {publicRootApi} from '@lmco/smodule-root';
import type {Data} from './state';

type Widget<Id extends string = string> = {
  readonly id: Id;
  readonly icon: IconName;
  /** Without it, every customer sees the widget. */
  readonly isShown?: (data: Data) => boolean;
  readonly open: (data: Data) => Effects;
};

const SOURCE = 'button_on_main';

const openScreen = (name: ScreenName, params: object) => (): Effects =>
  makeNavigateEffect({name, params: {source: SOURCE, ...params}} as NavigationRequest);

const openLink = (url: string | undefined): Effects => (url ? publicRootApi.openDeepLink({url}) : none());

const defineWidgets = <const Id extends string>(widgets: readonly Widget<Id>[]) => widgets;

/** In the order in which the row shows them. */
export const WIDGETS = defineWidgets([
  {id: 'orderHistory', icon: 'deliverySoftBag24', open: openScreen('OrderHistoryScreen', {})},
  {id: 'promo', icon: 'offerGift24', open: openScreen('YourPromoCodesScreenNew', {flags: {source: SOURCE}})},
  {
    id: 'bonuses',
    icon: 'paymentVekto24',
    isShown: ({featureFlags}) => !featureFlags.isOlvaLoyaltyDisabled,
    open: () => publicOlvaLoyaltyEntryApi.open({source: 'main_page'}),
  },
  {
    id: 'favourite',
    icon: 'productCardHeartEmpty24',
    isShown: ({featureFlags}) => featureFlags.isNewFavoritesEnabled,
    open: openScreen(EScreens.FAVORITE_SCREEN, {tab: 'liked'}),
  },
  {
    id: 'favourites',
    icon: 'productCardHeartEmpty24',
    isShown: ({featureFlags}) => !featureFlags.isNewFavoritesEnabled,
    open: openScreen(EScreens.FAVORITE_SCREEN, {}),
  },
  {
    id: 'purchased',
    icon: 'catalogCartCheck24',
    open: openScreen(EScreens.FAVORITE_SCREEN, {tab: 'purchased'}),
  },
  {
    id: 'wishlist',
    icon: 'catalogWishlist24',
    isShown: ({featureFlags}) => featureFlags.isNewFavoritesEnabled,
    open: openScreen(EScreens.FAVORITE_SCREEN, {tab: 'wishlist'}),
  },
  {
    id: 'games',
    icon: 'profileGames24',
    isShown: ({featureFlags, gamesDeeplink}) =>
      featureFlags.isGamesEntryPointEnabled && Boolean(gamesDeeplink),
    open: ({gamesDeeplink}) => openLink(gamesDeeplink),
  },
  {
    id: 'raffle',
    icon: 'profileGoals24',
    isShown: ({featureFlags, raffleDeeplink}) =>
      featureFlags.isRaffleEntryPointEnabled &&
      !featureFlags.isOlvaLoyaltyDisabled &&
      Boolean(raffleDeeplink),
    open: ({raffleDeeplink}) => openLink(raffleDeeplink),
  },
  {
    id: 'daas',
    icon: 'deliveryParcel24',
    isShown: ({shouldShowDaasButton}) => shouldShowDaasButton,
    open: () => showDaasFx({source: {daasMainPageLoaded: 'main_page'}}),
  },
  {
    id: 'b2b',
    icon: 'paymentBusiness24',
    isShown: ({shouldShowB2bButton}) => shouldShowB2bButton,
    open: () => publicB2BCoreApi.tapAddCompany(SelectScenarioSource.SHOPPING_FOR_BUSINESS_BUTTON),
  },
]);

export type WidgetId = (typeof WIDGETS)[number]['id'];

export const findWidget = (id: WidgetId): Widget<WidgetId> => WIDGETS.find(widget => widget.id === id)!;
