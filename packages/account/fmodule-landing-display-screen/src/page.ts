import type {State} from './state';
import {selectAccessToken, selectLandingUrl} from './state';

/** Names of the headers that identify the customer. */
export const webViewHeaders = {cookie: 'Cookie', accessToken: 'access-token'} as const;

export const makeSource = (state: State) => {
  const token = selectAccessToken(state);
  return {
    uri: selectLandingUrl(state),
    ...(token && {
      headers: {
        [webViewHeaders.cookie]: `${webViewHeaders.accessToken}=${token}`,
        [webViewHeaders.accessToken]: token,
      },
    }),
  };
};
