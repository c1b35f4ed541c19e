import {DefaultErrorContent} from '@lmco/fmodule-error-content/views';
import {StyleSheet, View} from 'react-native';

const ERROR = {name: 'internalserver', message: ''};

type Props = {readonly onRefresh: () => void; readonly isLoading: boolean};

/** Covers a page that couldn't be loaded. */
export const WebViewError = ({onRefresh, isLoading}: Props) => (
  <View style={StyleSheet.absoluteFill}>
    <DefaultErrorContent
      error={ERROR}
      source="webView"
      onRefresh={onRefresh}
      isLoading={isLoading}
      testID="webViewErrorContent"
    />
  </View>
);
