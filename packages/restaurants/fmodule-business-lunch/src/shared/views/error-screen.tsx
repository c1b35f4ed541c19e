import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, ModalContainer, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

type Props = {
  readonly onReload: () => void;
  readonly onClose: () => void;
  readonly testID: string;
};

/** Shown instead of a combo's card if nothing could be loaded, with a retry and a close button. */
export const ErrorScreen = ({onReload, onClose, testID}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <ModalContainer onOverlayPress={onClose} isRoundedTopAndroid prefixTestID={testID}>
      <View style={styles.page}>
        <Header
          backgroundColor="transparent"
          rightButtons={[{icon: IconNames.lineCross24, style: 'white', onPress: onClose}]}
          prefixTestID={testID}
        />
        <ZeroScreen
          illustration={EIllustrations.IllustrationRedesignZeroScreen404}
          title={t('errorScreen.title')}
          subtitle={t('errorScreen.subtitle')}
          primaryButton={{
            size: 'xl',
            title: {text: t('errorScreen.button'), style: 'semibold'},
            onPress: onReload,
          }}
        />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet((_, {screen}) => ({page: {flexShrink: 1, height: screen.height}}));
