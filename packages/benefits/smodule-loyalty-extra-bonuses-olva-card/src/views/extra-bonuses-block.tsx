import {useSpawnedModule} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {BonusSum, Icon, Link, PressArea, Typography} from '@lmco/dsgn-sstm/views';
import {memo, useEffect} from 'react';
import {View} from 'react-native';
import type {Msg} from '../ids';
import {msgs} from '../ids';
import type {State} from '../state';
import {t} from '../texts';

/** How many bonuses more the group's own bank brings, and why. Where there are none it isn't there. */
export const CheckoutExtraBonusesBlock = memo(({instanceId}: {readonly instanceId: string}) => {
  const {styles, theme} = useStyles(stylesheet);
  const [state, dispatch] = useSpawnedModule<State, Msg>(instanceId);
  const isShown = state?.type === 'READY';
  useEffect(() => {
    if (isShown) dispatch(msgs.BONUSES_BLOCK_VIEWED());
  }, [isShown, dispatch]);
  if (!isShown) return null;
  const {amount, title, subtitle, tooltip, isTooltipVisible} = state.data;
  const {text, link} = tooltip ?? {};
  const words = text && link?.text ? `${text} ` : text;
  return (
    <View style={styles.block} testID="ExtraBonuses">
      <View style={styles.row}>
        <View style={styles.texts}>
          <Typography.BodyM>{title}</Typography.BodyM>
          <Typography.BodyS style={styles.quiet}>{subtitle}</Typography.BodyS>
        </View>
        {text || link?.text ? (
          <PressArea
            drawnHeight={16}
            aria-label={t('info')}
            aria-expanded={isTooltipVisible}
            onPress={() => dispatch(isTooltipVisible ? msgs.CLOSE_TOOLTIP() : msgs.INFO_BUTTON_PRESSED())}
          >
            <Icon name={IconNames.notificationInfo16} size={16} color={theme.colors.text.textTertiary} />
          </PressArea>
        ) : null}
        <BonusSum value={amount} isGain color="textAccentVekto" />
      </View>
      {isTooltipVisible ? (
        <Typography.BodyS style={styles.quiet}>
          {words}
          {link?.text ? (
            <Link onPress={() => dispatch(msgs.TOOLTIP_LINK_PRESSED(link))}>{link.text}</Link>
          ) : null}
        </Typography.BodyS>
      ) : null}
    </View>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  block: {gap: paddings.x4},
  row: {...components.rowAI, gap: paddings.x4},
  texts: {flex: 1},
  quiet: {color: colors.text.textSecondary},
}));
