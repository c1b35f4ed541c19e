import type {FunctionComponent} from 'react';
import type {WebViewProps as PlatformProps} from 'react-native-webview';

/** The platform's web view supports other kinds of sources too, but the app only shows pages. */
export type WebViewProps = Omit<PlatformProps, 'source' | 'userAgent' | 'renderError' | 'renderLoading'> & {
  readonly source: {readonly uri: string; readonly headers?: Readonly<Record<string, string>>};
};

export type WebViewView = FunctionComponent<WebViewProps>;
