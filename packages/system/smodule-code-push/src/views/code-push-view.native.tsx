import {createMemo, stateProvider} from '@lmco/core-runtime';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {ButtonDefault, ButtonRound, Loader, Typography, useReservedBottomHeight} from '@lmco/dsgn-sstm/views';
import {useAreTabsOnTop} from '@lmco/smodule-navigation/views';
import {View} from 'react-native';
import {codePush} from '../api';
import {msgs} from '../messages';
import {t} from '../texts';
import type {CodePushView as CodePushViewType} from './code-push-view.types';

const shown = createMemo(() => codePush.read(stateProvider)?.shown ?? 'nothing');

const restart = () => codePush.dispatch(msgs.RESTART());
const stop = () => codePush.dispatch(msgs.STOP_PRESENTATION());

export const CodePushView: CodePushViewType = () => {
  const {styles} = useStyles(stylesheet);
  const {state} = useSignal(shown);
  const reservedHeight = useReservedBottomHeight();
  // On other screens, it would cover buttons, and a restart would interrupt a checkout or payment.
  const areTabsOnTop = useAreTabsOnTop();
  if (state === 'nothing' || !areTabsOnTop) return null;
  return (
    <View
      aria-live="polite"
      style={[styles.plate, reservedHeight > 0 && styles.above(reservedHeight)]}
      testID="CodePushView"
    >
      {state === 'ready' ? (
        <ButtonDefault
          buttonStyle="primary"
          onPress={restart}
          prefixTestID="CodePushView"
          size="m"
          title={{text: t('ready'), style: 'semibold'}}
        />
      ) : (
        <View style={styles.downloading}>
          <Loader size="xs" />
          <Typography.BodyM>{t('downloading')}</Typography.BodyM>
        </View>
      )}
      <ButtonRound
        accessibilityLabel={t('close')}
        icon="lineCross16"
        onPress={stop}
        prefixTestID="CodePushView"
        size="s"
        style="secondary"
      />
    </View>
  );
};

const stylesheet = createStyleSheet(({colors, constants, paddings, roundings}, {insets}) => ({
  plate: {
    position: 'absolute',
    bottom: insets.bottom + constants.tabbarHeight + paddings.x6,
    left: paddings.x8,
    right: paddings.x8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: paddings.x6,
    padding: paddings.x6,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfacePrimary,
    boxShadow: '0 4px 16px rgba(36, 40, 43, 0.16)',
  },
  above: (height: number) => ({bottom: height + paddings.x4}),
  downloading: {flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: paddings.x4},
}));
