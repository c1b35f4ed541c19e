import {createStyleSheet, EIllustrations, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Header, ModalContainer, ZeroScreen} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';

type Props = {
  readonly title: string;
  readonly subtitle: string;
  readonly button: string;
  readonly onReload: () => void;
  readonly onClose: () => void;
  readonly testID: string;
};

/** In place of a combo's card that has nothing to show: another try, and the way back. */
export const ComboError = ({title, subtitle, button, onReload, onClose, testID}: Props) => {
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
          title={title}
          subtitle={subtitle}
          primaryButton={{size: 'xl', title: {text: button, style: 'semibold'}, onPress: onReload}}
        />
      </View>
    </ModalContainer>
  );
};

const stylesheet = createStyleSheet((_, {screen}) => ({page: {flexShrink: 1, height: screen.height}}));
