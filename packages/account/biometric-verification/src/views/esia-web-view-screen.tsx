import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BlockNotice, Header} from '@lmco/dsgn-sstm/views';
import type {NoParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {View} from 'react-native';
import {biometric} from '../biometric-texts';
import {EsiaPage} from './esia-page';

/** Shows the government's portal, where the customer allows the store to verify their face. */
export const EsiaWebViewScreen = ({navigation}: ScreenProps<NoParams | undefined>) => {
  const {styles} = useStyles(stylesheet);
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <View style={styles.screen}>
      <Header
        title={biometric.t('titleEsia')}
        useTopInset
        leftButton={{
          icon: IconNames.lineCross24,
          size: 'm',
          style: 'white',
          onPress: () => navigation.goBack(),
          accessibilityLabel: biometric.t('accessibility.infoModal.close'),
        }}
      />
      {hasFailed ? (
        <BlockNotice onPress={() => setHasFailed(false)} />
      ) : (
        <EsiaPage onFailure={() => setHasFailed(true)} />
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  screen: {flex: 1, backgroundColor: colors.surface.surfacePrimary},
}));
