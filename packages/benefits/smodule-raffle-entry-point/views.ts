export {RaffleEntryPointBanner} from './src/views/raffle-entry-point-banner';
export {RaffleEntryPointBannerShelve} from './src/views/raffle-entry-point-banner-shelve';
export {RaffleProductBanner} from './src/views/raffle-product-banner';
