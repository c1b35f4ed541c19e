import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {InfoButton} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** Explains the price next to it. */
export const InfoButtonWithTooltip = memo(() => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.button}>
      <InfoButton
        text={t('preReplacmentItemTootip')}
        accessibilityLabel={t('accessibility.infoButton')}
        testID="PrereplacementInfo"
      />
    </View>
  );
});

const stylesheet = createStyleSheet(({paddings}) => ({button: {marginLeft: paddings.x3}}));
