import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {FadeOutAnimation, SecondButton} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {t} from '../texts';

export {FadeOutAnimation, SecondButton} from '@lmco/dsgn-sstm/views';

export type ReturnButtonProps = {readonly testID?: string; readonly onPress: () => void};

/** Brings back for a moment what was just taken away. */
export const ReturnButton = ({testID, onPress}: ReturnButtonProps) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.box}>
      <FadeOutAnimation>
        <SecondButton title={t('cart.returnButton')} testID={testID} onPress={onPress} />
      </FadeOutAnimation>
    </View>
  );
};

const stylesheet = createStyleSheet(({paddings}) => ({
  box: {flexGrow: 1, justifyContent: 'flex-end', paddingLeft: paddings.x6, zIndex: 1},
}));
