import * as pictures from './pictures';

/** The kit's own illustrations. They can be passed to any component that takes a `PictureSource`. */
export const EIllustrations = {
  IllustrationRedesignZeroScreen404: pictures.zero404,
  IllustrationRedesignZeroScreenNotFound: pictures.zeroNotFound,
  IllustrationRedesignZeroScreenEmpty: pictures.zeroEmpty,
  IllustrationRedesignZeroScreenFavoriteProducts: pictures.zeroFavorites,
  IllustrationZeroScreenCompany: pictures.zeroCompany,
  IllustrationNoImageGroceryCard: pictures.noImageGrocery,
  IllustrationNoImageRTECard: pictures.noImageRte,
  IllustrationNoImageCategoryList: pictures.noImageCategory,
  IllustrationMPhoneSuccess: pictures.phoneSuccess,
  IllustrationMCashbox: pictures.cashbox,
  IllustrationMUpdate: pictures.update,
  IllustrationMSuccess: pictures.success,
  IllustrationMRating: pictures.rating,
  IllustrationMCartGoods: pictures.cartGoods,
  IllustrationPickupBag: pictures.pickupBag,
  Illustration1miniShop: pictures.miniShop,
  IllustrationMAge18: pictures.age18,
  Illustration3DAttention36: pictures.attention36,
  IllustrationJobsPlaceholder: pictures.jobs,
  IllustrationReferralGirlWithCoins: pictures.referralGirlWithCoins,
  IllustrationBrandLogoIconWhiteS: pictures.brandLogo,
  IllustrationGem: pictures.gem,
  IllustrationIdLabel: pictures.idLabel,
  IllustrationPrimeLogo: pictures.primeLogo,
  IllustrationPrimeNight: pictures.primeNight,
  IllustrationPrimePlusLogo: pictures.primePlusLogo,
};

/** The same table under another name. All its keys start with "Illustration". */
export const IllustrationsNames = EIllustrations;
