export {useDispatchMapper} from '@lmco/core-runtime/views';
export {useObservable, useSubChanel} from './src/views/chanel-hooks';
export {defaultSelector, useAtom} from './src/views/hooks';
export type {BoundModel} from './src/views/models';
export {bindWithModel, createStoreProvider, StoreContext, useModel, useModelBase} from './src/views/models';
export {useBaseQuery} from './src/views/queries';
