export {DelayedAccrualBanner, UniversalAnnounceBanner} from './src/views/banners';
