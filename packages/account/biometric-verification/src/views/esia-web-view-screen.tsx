import {IconNames} from '@lmco/dsgn-sstm';
import {BlockNotice, ScreenWithHeader} from '@lmco/dsgn-sstm/views';
import type {NoParams} from '@lmco/smodule-navigation';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useState} from 'react';
import {biometric} from '../biometric-texts';
import {EsiaPage} from './esia-page';

/** Shows the government's portal, where the customer allows the store to verify their face. */
export const EsiaWebViewScreen = ({navigation}: ScreenProps<NoParams | undefined>) => {
  const [hasFailed, setHasFailed] = useState(false);
  return (
    <ScreenWithHeader
      title={biometric.t('titleEsia')}
      leftButton={{
        icon: IconNames.lineCross24,
        size: 'm',
        style: 'white',
        onPress: () => navigation.goBack(),
        accessibilityLabel: biometric.t('accessibility.infoModal.close'),
      }}
      isWhite
    >
      {hasFailed ? (
        <BlockNotice onPress={() => setHasFailed(false)} />
      ) : (
        <EsiaPage onFailure={() => setHasFailed(true)} />
      )}
    </ScreenWithHeader>
  );
};
