import attention36 from '../../assets/illustrations/attention-36.svg';
import brandLogo from '../../assets/illustrations/brand-logo.svg';
import gem from '../../assets/illustrations/gem.svg';
import idLabel from '../../assets/illustrations/id-label.svg';
import age18 from '../../assets/illustrations/m-age-18.svg';
import cartGoods from '../../assets/illustrations/m-cart-goods.svg';
import cashbox from '../../assets/illustrations/m-cashbox.svg';
import phoneSuccess from '../../assets/illustrations/m-phone-success.svg';
import rating from '../../assets/illustrations/m-rating.svg';
import success from '../../assets/illustrations/m-success.svg';
import update from '../../assets/illustrations/m-update.svg';
import miniShop from '../../assets/illustrations/mini-shop.svg';
import noImageCategory from '../../assets/illustrations/no-image-category.svg';
import noImageCategoryWaterfall from '../../assets/illustrations/no-image-category-waterfall.svg';
import noImageGrocery from '../../assets/illustrations/no-image-grocery.svg';
import noImageRte from '../../assets/illustrations/no-image-rte.svg';
import pickupBag from '../../assets/illustrations/pickup-bag.svg';
import jobs from '../../assets/illustrations/placeholder-jobs.svg';
import primeLogo from '../../assets/illustrations/prime-logo.svg';
import primeNight from '../../assets/illustrations/prime-night.svg';
import primePlusLogo from '../../assets/illustrations/prime-plus-logo.svg';
import referralGirlWithCoins from '../../assets/illustrations/referral-girl-with-coins.svg';
import zero404 from '../../assets/illustrations/zero-404.svg';
import zeroCompany from '../../assets/illustrations/zero-company.svg';
import zeroEmpty from '../../assets/illustrations/zero-empty.svg';
import zeroFavorites from '../../assets/illustrations/zero-favorites.svg';
import zeroNotFound from '../../assets/illustrations/zero-not-found.svg';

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
