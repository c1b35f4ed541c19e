import type {IconName} from '@lmco/dsgn-sstm';
import {IconNames} from '@lmco/dsgn-sstm';
import type {ProfileSectionId} from './sections';
import {t} from './texts';

export const sectionTitlesAndIcons: Readonly<
  Record<ProfileSectionId, {readonly title: string; readonly iconName: IconName}>
> = {
  ordersHistory: {title: t('order.ordersHistory'), iconName: IconNames.deliverySoftBag24},
  refunds: {title: t('order.refunds'), iconName: IconNames.profileRefunds24},
  promocodes: {title: t('yourPromocodes.promocodes'), iconName: IconNames.offerDiscountStar24},
  retailerCards: {title: t('retailerCards.label'), iconName: IconNames.paymentRetailerCard24},
  goals: {title: t('sections.goals'), iconName: IconNames.profileGoals24},
  games: {title: t('sections.games'), iconName: IconNames.profileGames24},
  referralProgram: {title: t('sections.referralProgram'), iconName: IconNames.profileReferral24},
  favorites: {title: t('sections.favoritesButton'), iconName: IconNames.productCardHeartEmpty24},
  yourAddresses: {title: t('sections.yourAddresses'), iconName: IconNames.deliveryPin24},
  bankCards: {title: t('sections.bankCards'), iconName: IconNames.paymentWallet24},
  notificationConsents: {title: t('sections.notificationConsents'), iconName: IconNames.profileBell24},
  care: {title: t('sections.care'), iconName: IconNames.profileChat24},
  feedback: {title: t('sections.feedback'), iconName: IconNames.profileLike24},
  becomeCourier: {title: t('sections.becomeCourier'), iconName: IconNames.deliveryCourier24},
  addRestaurant: {title: t('sections.addRestaurant'), iconName: IconNames.deliveryRestaurant24},
  aboutService: {title: t('sections.aboutService'), iconName: IconNames.notificationInfo24},
};
