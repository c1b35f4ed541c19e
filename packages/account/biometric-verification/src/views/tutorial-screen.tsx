import {makeCloseButtonHeader} from '@lmco/dsgn-sstm';
import {ModalContainer} from '@lmco/dsgn-sstm/views';
import type {ScreenProps} from '@lmco/smodule-navigation/views';
import {useEffect, useState} from 'react';
import type {TutorialFlags} from '../ids';
import {BiometryTutorialScreenModule} from '../tutorial-module';
import {ControlsByVariant} from './controls-by-variant';
import {TextsByVariant} from './texts-by-variant';

/** Explains why some products are delivered only to customers whose age was verified by their face. */
export const TutorialScreen = ({route}: ScreenProps<TutorialFlags>) => {
  const {variant} = route.params;
  const [tutorial] = useState(() => new BiometryTutorialScreenModule(route.params));
  useEffect(() => () => tutorial.dispose(), [tutorial]);
  const close = () => tutorial.close();
  const pressMainButton = () => tutorial.handlePressMainButton();
  return (
    <ModalContainer isRoundedTopAndroid onOverlayPress={close} modalHeader={makeCloseButtonHeader(close)}>
      <TextsByVariant variant={variant} onLinkPress={pressMainButton} />
      <ControlsByVariant
        variant={variant}
        onMainButtonPress={pressMainButton}
        onSecondaryButtonPress={() => tutorial.handlePressSecondaryButton()}
      />
    </ModalContainer>
  );
};
