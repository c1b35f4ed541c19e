export {useFinishCustomTransaction} from './src/views/use-finish-custom-transaction';
export {withRenderProfiling} from './src/views/with-render-profiling';
