import {BlockNotice} from '@lmco/dsgn-sstm/views';
import {openUrl} from '@lmco/effects-device';
import {StyleSheet, View} from 'react-native';
import {t} from '../texts';
import type {WebViewView} from './web-view.types';

/**
 * An iframe can't send headers and tells nothing about its page, so in a browser the page opens in a new tab.
 */
export const WebView: WebViewView = ({source: {uri}}) => (
  <View style={styles.page}>
    <BlockNotice text={t('inOtherTab')} buttonText={t('open')} onPress={() => void openUrl(uri)} />
  </View>
);

const styles = StyleSheet.create({page: {flex: 1, justifyContent: 'center'}});
