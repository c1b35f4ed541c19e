import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {openUrl} from '@lmco/effects-device';
import {StyleSheet, View} from 'react-native';
import {t} from '../texts';
import type {WebViewView} from './web-view.types';

/** A frame takes no headers, and tells nothing of its page: in a browser the page opens in a tab of its own. */
export const WebView: WebViewView = ({source: {uri}}) => (
  <View style={styles.page}>
    <BlockNotice text={t('inOtherTab')} buttonText={t('open')} onPress={() => void openUrl(uri)} />
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center'}});
