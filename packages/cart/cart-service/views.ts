export type {ClusterPriceMsg} from './src/use-cluster-price';
export {useSubscribeToClusterPrice} from './src/use-cluster-price';
