export type State = {readonly type: 'idle' | 'loading'};

export const getCertificateSMSButtonState = ({type}: State) => ({isLoading: type === 'loading'});
