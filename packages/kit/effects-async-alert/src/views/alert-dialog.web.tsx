import {closeOnBack} from '@lmco/core-utils';
import {createStyleSheet, lightColors, useStyles} from '@lmco/dsgn-sstm';
import {PressArea, PressShield, Typography, useOutsidePress} from '@lmco/dsgn-sstm/views';
import {testProps} from '@lmco/utils-views';
import {useEffect, useId, useLayoutEffect, useRef} from 'react';
import {View} from 'react-native';
import type {AlertButton} from '../alert.types';
import {getDismissHandler} from '../dismissal';
import type {OpenAlert} from '../open-alerts';
import {t} from '../texts';

/** In letters. If a button's text is longer, each button gets its own row. */
const MAX_TEXT_LENGTH_IN_ROW = 14;

type Props = {readonly alert: OpenAlert; readonly onClose: () => void};

/**
 * A `<dialog>` element with our own design. The browser draws it above everything, keeps the focus inside and
 * restores the focus afterwards.
 */
export const AlertDialog = ({alert: {request, onPress}, onClose}: Props) => {
  const {title, message} = request;
  const buttons: readonly AlertButton[] = request.buttons?.length
    ? request.buttons
    : [{text: t('understood')}];
  const areButtonsInRow =
    buttons.length === 2 && buttons.every(({text = ''}) => text.length <= MAX_TEXT_LENGTH_IN_ROW);
  const {styles} = useStyles(stylesheet, {areButtonsInRow});
  const id = useId();
  const dialog = useRef<HTMLDialogElement>(null);

  // The browser restores the focus only if the dialog is closed while it is still in the document.
  useLayoutEffect(() => {
    const element = dialog.current;
    element?.showModal();
    return () => element?.close();
  }, []);

  const press = (button: AlertButton) => {
    onClose();
    if (request.buttons?.length) onPress(button);
  };
  /** Handles Escape, the browser's back button, and a press outside the dialog. */
  const dismiss = () => {
    const handleDismiss = getDismissHandler(request, onPress);
    if (!handleDismiss) return;
    onClose();
    handleDismiss();
  };
  const latestDismiss = useRef(dismiss);
  latestDismiss.current = dismiss;
  useEffect(() => closeOnBack(() => latestDismiss.current()), []);
  const pressBeside = useOutsidePress(dismiss);

  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard has Escape, which cancels
    <dialog
      ref={dialog}
      className="alert"
      role="alertdialog"
      aria-labelledby={`${id}title`}
      aria-describedby={message ? `${id}message` : undefined}
      onCancel={event => {
        event.preventDefault();
        dismiss();
      }}
      onClick={event => {
        if (event.target === dialog.current) pressBeside();
      }}
    >
      <View style={styles.card} {...testProps('Alert')}>
        <View style={styles.texts}>
          <Typography.H5Bold nativeID={`${id}title`} style={styles.title}>
            {title}
          </Typography.H5Bold>
          {message ? (
            <Typography.BodyM nativeID={`${id}message`} style={styles.message}>
              {message}
            </Typography.BodyM>
          ) : null}
        </View>
        <View style={styles.buttons}>
          {buttons.map((button, i) => (
            <Button key={i} button={button} areButtonsInRow={areButtonsInRow} onPress={() => press(button)} />
          ))}
        </View>
      </View>
      <PressShield />
    </dialog>
  );
};

type ButtonProps = {
  readonly button: AlertButton;
  readonly areButtonsInRow: boolean;
  readonly onPress: () => void;
};

const Button = ({button: {text, style}, areButtonsInRow, onPress}: ButtonProps) => {
  const {styles} = useStyles(stylesheet, {kind: style === 'default' ? undefined : style, areButtonsInRow});
  return (
    <PressArea onPress={onPress} style={({pressed}) => [styles.button, pressed && styles.pressed]}>
      <Typography.BodyMBold style={styles.buttonText}>{text}</Typography.BodyMBold>
    </PressArea>
  );
};

const stylesheet = createStyleSheet(({colors, paddings, roundings}) => ({
  card: {
    width: 312,
    maxWidth: '100%',
    padding: paddings.x8,
    paddingTop: paddings.x12,
    gap: paddings.x12,
    borderRadius: roundings.x12,
    backgroundColor: colors.surface.surfacePrimary,
  },
  texts: {gap: paddings.x4, paddingHorizontal: paddings.x4},
  title: {textAlign: 'center', color: colors.text.textPrimary},
  message: {textAlign: 'center', color: colors.text.textSecondary},
  buttons: {gap: paddings.x4, variants: {areButtonsInRow: {true: {flexDirection: 'row', flexWrap: 'wrap'}}}},
  button: {
    minHeight: 48,
    justifyContent: 'center',
    paddingVertical: paddings.x4,
    paddingHorizontal: paddings.x6,
    // Keeps the ends round even if a long text wraps to two lines.
    borderRadius: roundings.x12,
    variants: {
      // With a large font size, the buttons wrap to separate rows before a word breaks.
      areButtonsInRow: {true: {flex: 1, minWidth: 'min-content' as never}},
      kind: {
        default: {backgroundColor: colors.surface.surfaceAccent},
        cancel: {backgroundColor: colors.surface.surfaceSolidSecondary},
        destructive: {backgroundColor: colors.surface.surfaceNegative},
      },
    },
  },
  buttonText: {
    textAlign: 'center',
    color: colors.text.textPrimary,
    variants: {kind: {default: {}, cancel: {}, destructive: {color: colors.text.onDarkTextPrimary}}},
  },
  pressed: {opacity: 0.8},
}));

const style = document.createElement('style');
style.textContent = `
.alert {box-sizing: border-box; padding: 0; border: 0; background: none; text-wrap: balance;
  max-width: calc(100% - 16px); max-height: calc(100% - 16px)}
.alert::backdrop {background: ${lightColors.background.backgroundOverlay}}
.alert, .alert::backdrop {animation: alert 160ms ease-out}
.alert > * {animation: alert-card 200ms cubic-bezier(.2, 0, 0, 1)}
@keyframes alert {from {opacity: 0}}
@keyframes alert-card {from {transform: scale(.94)}}
@media (prefers-reduced-motion: reduce) {.alert, .alert > *, .alert::backdrop {animation: none}}`;
document.head.append(style);
