import {isWebUrl} from '@lmco/core-utils';
import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {ButtonDefault, InputOutlined} from '@lmco/dsgn-sstm/views';
import {useCallback, useState} from 'react';
import {View} from 'react-native';
import {bugReporterPublicApi} from '../../bug-reporter/api';
import {bugReporter, msgs} from '../../bug-reporter/messages';
import {t} from '../../tool-texts';
import {WebPage} from './web-page';

/**
 * Opens any web page as the app would show it. Data that the page sends to the app is added to the next bug
 * report.
 */
export const WebViewContent = () => {
  const {styles} = useStyles(stylesheet);
  const [address, setAddress] = useState('https://');
  const [url, setUrl] = useState<string>();
  const [isWrong, setWrong] = useState(false);
  const open = () => {
    const isRight = isWebUrl(address.trim());
    setWrong(!isRight);
    if (isRight) setUrl(address.trim());
  };
  const keepData = useCallback(
    (data: string) => {
      if (!url) return;
      bugReporterPublicApi.spawn();
      bugReporter.dispatch(msgs.handleWebviewData({url, data}));
    },
    [url],
  );
  return (
    <View style={styles.content}>
      <InputOutlined
        label={t('webView.address')}
        value={address}
        onChangeText={setAddress}
        onSubmitEditing={open}
        isError={isWrong}
        helperText={isWrong ? t('webView.wrongAddress') : undefined}
        keyboardType="url"
        autoCorrect={false}
        autoCapitalize="none"
      />
      <ButtonDefault size="l" title={t('webView.open')} onPress={open} />
      {url ? <WebPage key={url} url={url} height={styles.page.height} onData={keepData} /> : null}
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}, {screen}) => ({
  content: {gap: paddings.x6},
  page: {height: screen.height * 0.6},
}));
