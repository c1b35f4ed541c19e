import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea, PressableScalingCard, Typography} from '@lmco/dsgn-sstm/views';
import {t, tMap} from '@lmco/smodule-daas-select-address';
import {View} from 'react-native';

type Props = {readonly onPress: () => void};

/** Card with the size and weight limits of parcels. */
export const ConditionsBanner = ({onPress}: Props) => {
  const {styles} = useStyles(stylesheet);
  return (
    <PressableScalingCard onPress={onPress} style={styles.card} testID="ParcelConditions">
      {/* The second line starts with a space, which would be visible. */}
      <Typography.BodyM>{t('checkout.terms').replace('\n ', '\n')}</Typography.BodyM>
      <Typography.BodyS style={styles.more}>{t('checkout.more')}</Typography.BodyS>
    </PressableScalingCard>
  );
};

/** The limits in one line. If the route is unavailable, the reason is shown instead. */
export const ConditionsRow = ({onPress, error}: Props & {readonly error?: string | undefined}) => {
  const {styles, theme} = useStyles(stylesheet);
  return (
    <View style={styles.row}>
      <Icon
        name={error ? IconNames.notificationAttention24 : IconNames.notificationInfo24}
        color={error ? theme.colors.text.textNegative : theme.colors.text.textTertiary}
      />
      <Typography.BodyM
        style={[styles.words, error ? styles.error : undefined]}
        aria-live="polite"
        testID={error ? 'ParcelRouteError' : undefined}
      >
        {error || tMap('map.limits')}
      </Typography.BodyM>
      {error ? null : (
        <PressArea drawnHeight={20} onPress={onPress} testID="ParcelMore">
          <Typography.BodyMBold>{t('checkout.more')}</Typography.BodyMBold>
        </PressArea>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, components, paddings, roundings}) => ({
  card: {
    gap: paddings.x2,
    padding: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  more: {textDecorationLine: 'underline'},
  // On a narrow phone with large letters, the button needs its own line.
  row: {...components.rowAI, flexWrap: 'wrap', columnGap: paddings.x6, minHeight: 24},
  words: {flex: 1, color: colors.text.textTertiary},
  error: {color: colors.text.textPrimary},
}));
