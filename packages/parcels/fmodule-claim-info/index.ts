export {getRequestId} from './src/actions';
export {claimInfo} from './src/ids';
export {
  getFormattedTimer,
  selectCancelState,
  selectClaimInfoScreenState,
  selectClaimStatusState,
} from './src/selectors';
export {isLoadedState} from './src/state';
