export {useIsAuthorized} from './src/views/use-is-authorized';
