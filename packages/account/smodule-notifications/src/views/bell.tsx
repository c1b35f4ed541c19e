import {createMemo, stateProvider} from '@lmco/core-runtime';
import type {AddOnDisposeCallback} from '@lmco/core-runtime/views';
import {useSignal} from '@lmco/core-runtime/views';
import {createStyleSheet, IconNames, useStyles} from '@lmco/dsgn-sstm';
import {Icon, PressArea} from '@lmco/dsgn-sstm/views';
import type {PropsWithChildren} from 'react';
import {View} from 'react-native';
import {notifications} from '../ids';
import {msgs} from '../messages';
import {selectHasUnreads} from '../state';
import {t} from '../texts';

export type RingButtonProps = {
  readonly iconColor: string;
  /** The screen that contains the bell. */
  readonly source: string;
  /** Never called, because the module keeps running after the component unmounts. */
  readonly addOnDisposeCallback?: AddOnDisposeCallback;
};

export const service = createMemo(() => notifications.read(stateProvider));

/** The module starts after the first screen. If the bell is pressed earlier, it starts at once. */
const openNotifications = async (source: string): Promise<void> => {
  const [, handle] = await notifications.spawn();
  handle.dispatch(msgs.ringPressed({source}));
};

export const Bell = ({iconColor, source, children}: PropsWithChildren<RingButtonProps>) => {
  const {styles} = useStyles(stylesheet);
  const {state} = useSignal(service);
  const hasUnreads = selectHasUnreads(state);
  return (
    <PressArea
      drawnHeight={SIZE}
      aria-label={t(hasUnreads ? 'accessibility.ringButtonWithUnread' : 'accessibility.ringButton')}
      onPress={() => openNotifications(source)}
      style={({pressed}) => [styles.circle, pressed && styles.pressed]}
      testID="RingButton"
    >
      <Icon name={IconNames.profileBell24} size={24} color={iconColor} />
      {hasUnreads ? <View style={styles.dot} testID="RingButtonUnread" /> : null}
      {children}
    </PressArea>
  );
};

const SIZE = 40;

const stylesheet = createStyleSheet(({colors, components}) => ({
  circle: {
    ...components.aic,
    justifyContent: 'center',
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    backgroundColor: colors.surface.surfaceSolidSecondary,
  },
  pressed: {opacity: 0.6},
  // The dot has a border, so that it stands out from the icon.
  dot: {
    position: 'absolute',
    top: 8,
    right: 9,
    width: 10,
    height: 10,
    borderRadius: 5,
    borderWidth: 1,
    borderColor: colors.surface.surfaceSolidSecondary,
    backgroundColor: colors.surface.surfaceAccentBlue,
  },
}));
