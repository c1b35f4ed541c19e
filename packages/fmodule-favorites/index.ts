export type {TabMsg, TabsMsg} from './src/messages';
export {
  LikedMsgType,
  makeLikedTabMsg,
  makePurchasedTabMsg,
  makeTabsMsg,
  makeWishListMsg,
  msgs,
  PurchasedMsgType,
  TabsMsgType,
  WishListMsgType,
} from './src/messages';
export {makeOpenHomeEffect, makeOpenStoreEffect} from './src/navigation';
export type {OtherRetailersState, State} from './src/state';
export {init, updateTabs} from './src/update';
