export {CarouselSkeleton} from './src/views/carousel-skeleton';
export {Header} from './src/views/header';
export {ProductCentricJobScreenViewConnected} from './src/views/job-screen';
export {ShowMore} from './src/views/show-more';
export {StoresCarousel} from './src/views/stores-carousel';
