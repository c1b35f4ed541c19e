export {WIDGETS_HEIGHT} from './src/views/measures';
export {RedesignWidgetsOnStoreScreenSkeleton, WidgetsOnStoreScreenSkeleton} from './src/views/skeletons';
export {WidgetsOnStoreScreen} from './src/views/widgets-on-store-screen';
