import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {ButtonRound, Typography} from '@lmco/dsgn-sstm/views';
import {memo} from 'react';
import {View} from 'react-native';
import {t} from '../texts';

/** The terms of instalments. */
export const TermsRow = memo(({onInfoPress}: {readonly onInfoPress?: (() => void) | undefined}) => {
  const {styles} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Typography.BodyM style={styles.text}>{t('checkout.info')}</Typography.BodyM>
      {onInfoPress && (
        <ButtonRound
          icon={IconNames.notificationQuestion16}
          size="xs"
          style="secondary"
          accessibilityLabel={t('accessibility.terms')}
          onPress={onInfoPress}
        />
      )}
    </View>
  );
});

const stylesheet = createStyleSheet(({colors, components, paddings}) => ({
  row: {...components.rowAI, gap: paddings.x4},
  text: {flex: 1, color: colors.text.textSecondary},
}));
