export {FoodAtTheStadiumBanner} from './src/views/late-banner';
export {useHasStadiumBanner} from './src/views/use-stadiums';
