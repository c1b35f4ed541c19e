import {
  EAddLoyaltyCardButtonClickedSource as Clicked,
  EDeleteLoyaltyCardButtonClickedSource as Deleted,
  EAddLoyaltyCardErrorSource as Failed,
  EAddLoyaltyCardModalViewedSource as ModalViewed,
  ELoyaltyRetailerCardButtonViewedSource as Viewed,
} from '@lmco/smodule-analytics';
import type {CardSource} from './ids';

type EventSources = {
  readonly modalViewed?: string;
  readonly addLoyaltyCardButtonClicked: string;
  readonly loyaltyRetailerCardAddButtonClicked?: string;
  readonly cardButtonViewed?: string;
  readonly deleteCardButtonClicked?: string;
};

/** The name of each place in the different analytics events. */
export const retailerModalSources: Readonly<Record<CardSource, EventSources>> = {
  announcement: {addLoyaltyCardButtonClicked: Clicked.AnnouncementCardModal},
  cart: {
    modalViewed: ModalViewed.Cart,
    addLoyaltyCardButtonClicked: Clicked.Cart,
    loyaltyRetailerCardAddButtonClicked: Failed.Cart,
    cardButtonViewed: Viewed.RetailerMain,
  },
  retailerMain: {
    modalViewed: ModalViewed.RetailerMain,
    addLoyaltyCardButtonClicked: Clicked.RetailerMain,
    loyaltyRetailerCardAddButtonClicked: Failed.RetailerMain,
    cardButtonViewed: Viewed.RetailerMain,
  },
  checkout: {
    modalViewed: ModalViewed.Checkout,
    addLoyaltyCardButtonClicked: Clicked.Checkout,
    loyaltyRetailerCardAddButtonClicked: Failed.Checkout,
    cardButtonViewed: Viewed.Checkout,
    deleteCardButtonClicked: Deleted.Checkout,
  },
  cardCatalog: {
    modalViewed: ModalViewed.CardCatalog,
    addLoyaltyCardButtonClicked: Clicked.CardCatalog,
    loyaltyRetailerCardAddButtonClicked: Failed.CardCatalog,
    deleteCardButtonClicked: Deleted.CardCatalog,
  },
};
