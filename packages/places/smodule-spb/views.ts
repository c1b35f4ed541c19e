export {useIsSpbOrLenObl} from './src/views/use-is-spb';
