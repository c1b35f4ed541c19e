import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {LeftView, PressArea, Typography, useSnackbarRef} from '@lmco/dsgn-sstm/views';
import {useMessageTimeout} from '@lmco/fmodule-accessibility-utils/views';
import {combineTestID, testProps} from '@lmco/utils-views';
import {memo, useEffect, useState} from 'react';
import {View} from 'react-native';
import {ClosingReason} from '../messages';
import type {SnackbarButton, SnackbarRequest} from '../request';
import {getTimeout} from '../request';
import {Slide} from './slide';

export type SnackbarProps = {
  readonly snackbar: SnackbarRequest;
  readonly onClose: (snackbar: SnackbarRequest, reason: string) => void;
  readonly onPressButton: (snackbar: SnackbarRequest, button: SnackbarButton) => void;
};

export const Snackbar = memo(({snackbar, onClose, onPressButton}: SnackbarProps) => {
  const {title, text, leftView, isAlignCenter = false, buttons = []} = snackbar;
  const {styles} = useStyles(stylesheet, {isCentred: isAlignCenter});
  const plate = useSnackbarRef();
  const hasButton = buttons.length > 0;
  const timeout = useMessageTimeout(getTimeout(snackbar), hasButton);
  const [isButtonFocused, setButtonFocused] = useState(false);

  useEffect(() => {
    if (isButtonFocused) return undefined;
    const close = () => onClose(snackbar, ClosingReason.TIMEOUT);
    const timer = setTimeout(close, timeout);
    return () => clearTimeout(timer);
  }, [snackbar, onClose, timeout, isButtonFocused]);

  return (
    <Slide isPressable={hasButton} onSwipe={() => onClose(snackbar, ClosingReason.SWIPE)}>
      <View ref={plate} style={styles.plate} collapsable={false} {...testProps('Snackbar')}>
        {leftView ? <LeftView {...leftView} /> : null}
        <View style={styles.texts}>
          {title ? <Typography.BodyMBold style={styles.text}>{title}</Typography.BodyMBold> : null}
          {text ? <Typography.BodyM style={styles.text}>{text}</Typography.BodyM> : null}
        </View>
        {buttons.map(button => (
          <PressArea
            key={button.text}
            drawnHeight={20}
            style={styles.buttonBox}
            onPress={() => onPressButton(snackbar, button)}
            onFocus={() => setButtonFocused(true)}
            onBlur={() => setButtonFocused(false)}
            {...testProps(combineTestID('Snackbar', 'Button'))}
          >
            <Typography.BodyMBold style={styles.button}>{button.text}</Typography.BodyMBold>
          </PressArea>
        ))}
      </View>
    </Slide>
  );
});

const stylesheet = createStyleSheet(({components, colors, paddings, roundings, shadows}) => ({
  plate: {
    ...components.rowAI,
    ...shadows.Hard.M,
    minHeight: 52,
    paddingVertical: paddings.x6,
    paddingHorizontal: paddings.x8,
    borderRadius: roundings.x8,
    backgroundColor: colors.surface.surfaceAccentBlack,
  },
  texts: {flex: 1, gap: paddings.x1},
  text: {
    color: colors.text.onDarkTextPrimary,
    variants: {isCentred: {true: {textAlign: 'center'}}},
  },
  buttonBox: {marginLeft: paddings.x6},
  button: {color: colors.text.onDarkTextAccent},
}));
