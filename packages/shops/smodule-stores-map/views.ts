export {useIsZooStore} from './src/use-is-zoo-store';
