import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {InfoButton, Rectangle, Skeleton, Typography} from '@lmco/dsgn-sstm/views';
import {BalanceLabel} from '@lmco/fmodule-olva-loyalty-balance/views';
import {NumberFormatter} from '@lmco/utils-formatters';
import {ZivavoVavImage} from '@lmco/utils-images/views';
import {View} from 'react-native';
import type {Msg, State} from '../ids';
import {msgs} from '../ids';
import {t} from '../texts';

type Props = {readonly state: State; readonly dispatch: (msg: Msg) => void};

/**
 * The points that the purchase brings in the retailer's programme. Without a card, a hint says how to get
 * them.
 */
export const AccrualsRow = ({state: {accruals, hasCard}, dispatch}: Props) => {
  const {styles} = useStyles(stylesheet, {hasCard});
  if (!accruals)
    return (
      <View style={styles.row}>
        <Skeleton padding={0}>
          <Rectangle width={126} height={20} radius={4} />
          <Rectangle width={54} height={24} radius={12} />
        </Skeleton>
      </View>
    );
  const {title, tooltipText, bonusesBlock} = accruals;
  const {iconUrl, backgroundImageUrl} = bonusesBlock;
  const amount = `+${NumberFormatter.format(bonusesBlock.amount)}`;
  const label = t('points', {amount});
  return (
    <View style={styles.content}>
      <View style={[styles.row, styles.content]}>
        <View style={styles.title}>
          <Typography.BodyMBold numberOfLines={1}>{title}</Typography.BodyMBold>
        </View>
        {tooltipText ? (
          <InfoButton
            text={tooltipText}
            withClose
            accessibilityLabel={t('about')}
            onOpen={() => dispatch(msgs.tooltipOpened())}
          />
        ) : null}
        <View style={styles.points}>
          {hasCard && backgroundImageUrl ? (
            <BalanceLabel
              text={amount}
              iconUrl={iconUrl}
              backgroundUrl={backgroundImageUrl}
              accessibilityLabel={label}
            />
          ) : (
            <View style={styles.badge} role="img" accessible aria-label={label}>
              <Typography.BodySBold style={styles.amount}>{amount}</Typography.BodySBold>
              {iconUrl ? <ZivavoVavImage source={{uri: iconUrl}} style={styles.icon} /> : null}
            </View>
          )}
        </View>
      </View>
      {hasCard ? null : (
        <View style={styles.points}>
          <Typography.BodyS style={styles.hint}>{t('addCard')}</Typography.BodyS>
        </View>
      )}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings, roundings}) => ({
  row: {...components.rowAI, justifyContent: 'space-between', gap: paddings.x4, minHeight: 24},
  // Presses go through the row to the area below it, except on the info button.
  content: {pointerEvents: 'box-none'},
  title: {flex: 1, pointerEvents: 'none'},
  points: {pointerEvents: 'none'},
  badge: {
    ...components.rowAI,
    gap: paddings.x2,
    minHeight: 24,
    paddingHorizontal: paddings.x4,
    borderRadius: roundings.Rounded,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  amount: {
    variants: {
      hasCard: {true: {color: colors.text.textPrimary}, false: {color: colors.text.textTertiary}},
    },
  },
  icon: {width: 20, height: 20},
  hint: {marginTop: paddings.x2, color: colors.text.textTertiary},
}));
