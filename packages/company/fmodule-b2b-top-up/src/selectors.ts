import type {State} from './state';

const isLoading = ({type}: State): boolean => type === 'LOADING';

export const getTopUpBalanceScreenState = (state: State) => ({
  isLoading: isLoading(state),
  currentBalance: state.data.currentBalance,
});

export const getSendInvoiceScreenState = (state: State) => ({
  isLoading: isLoading(state),
  amount: state.data.topUpAmount,
  companyName: state.data.companyName,
  defaultEmail: state.data.userEmail,
  isDownloading: state.data.isDownloading,
});

export const getLxRequisitesScreenState = (state: State) => ({
  isLoading: isLoading(state),
  requisites: state.data.lxRequisites,
  isFailed: state.data.areRequisitesFailed,
  isDownloading: state.data.isDownloading,
});
