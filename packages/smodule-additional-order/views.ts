export {
  useAdditionalOrderState,
  useCheckIsAdditionalFlow,
  useMergeErrorModalState,
  useMergerData,
} from './src/views/hooks';
