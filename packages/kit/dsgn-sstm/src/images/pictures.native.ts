// Generated from the drawings by scripts/illustrations.ts
import attention36 from '../../assets/illustrations/attention-36.webp';
import brandLogo from '../../assets/illustrations/brand-logo.webp';
import gem from '../../assets/illustrations/gem.webp';
import idLabel from '../../assets/illustrations/id-label.webp';
import age18 from '../../assets/illustrations/m-age-18.webp';
import cartGoods from '../../assets/illustrations/m-cart-goods.webp';
import cashbox from '../../assets/illustrations/m-cashbox.webp';
import phoneSuccess from '../../assets/illustrations/m-phone-success.webp';
import rating from '../../assets/illustrations/m-rating.webp';
import success from '../../assets/illustrations/m-success.webp';
import update from '../../assets/illustrations/m-update.webp';
import miniShop from '../../assets/illustrations/mini-shop.webp';
import noImageCategory from '../../assets/illustrations/no-image-category.webp';
import noImageCategoryWaterfall from '../../assets/illustrations/no-image-category-waterfall.webp';
import noImageGrocery from '../../assets/illustrations/no-image-grocery.webp';
import noImageRte from '../../assets/illustrations/no-image-rte.webp';
import pickupBag from '../../assets/illustrations/pickup-bag.webp';
import jobs from '../../assets/illustrations/placeholder-jobs.webp';
import primeLogo from '../../assets/illustrations/prime-logo.webp';
import primeNight from '../../assets/illustrations/prime-night.webp';
import primePlusLogo from '../../assets/illustrations/prime-plus-logo.webp';
import referralGirlWithCoins from '../../assets/illustrations/referral-girl-with-coins.webp';
import zero404 from '../../assets/illustrations/zero-404.webp';
import zeroCompany from '../../assets/illustrations/zero-company.webp';
import zeroEmpty from '../../assets/illustrations/zero-empty.webp';
import zeroFavorites from '../../assets/illustrations/zero-favorites.webp';
import zeroNotFound from '../../assets/illustrations/zero-not-found.webp';

export const pictures = {
  attention36,
  brandLogo,
  gem,
  idLabel,
  primeLogo,
  primeNight,
  primePlusLogo,
  age18,
  cartGoods,
  miniShop,
  pickupBag,
  cashbox,
  phoneSuccess,
  rating,
  success,
  update,
  noImageCategory,
  noImageCategoryWaterfall,
  noImageGrocery,
  noImageRte,
  jobs,
  referralGirlWithCoins,
  zero404,
  zeroCompany,
  zeroEmpty,
  zeroFavorites,
  zeroNotFound,
};
