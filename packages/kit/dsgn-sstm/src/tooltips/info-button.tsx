import {useStyles} from '@lmco/core-theme';
import {memo, useRef, useState} from 'react';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {screenTouches} from './screen-touches';
import {Tooltip, type TooltipProps} from './tooltip';

const ICON_SIZE = 16;

export interface InfoButtonProps extends Pick<TooltipProps, 'text' | 'withClose'> {
  accessibilityLabel: string;
  onOpen?: () => void;
  testID?: string;
}

/** An icon whose first press shows an explanation, and whose second press hides it. */
export const InfoButton = memo<InfoButtonProps>(({text, withClose, accessibilityLabel, onOpen, testID}) => {
  const {theme} = useStyles();
  const [isShown, setShown] = useState(false);
  /** The time of the last touch before the tooltip was closed. */
  const closingTouch = useRef<number>(undefined);
  const close = () => {
    closingTouch.current = screenTouches.lastAt;
    setShown(false);
  };
  const press = () => {
    if (isShown) return setShown(false);
    // The touch of a second press has already closed the tooltip, so the press must not open it again.
    if (closingTouch.current === screenTouches.lastAt) return;
    setShown(true);
    onOpen?.();
  };
  return (
    <Tooltip text={text} isShow={isShown} withClose={withClose} onClose={close}>
      <PressArea
        drawnHeight={ICON_SIZE}
        accessibilityLabel={accessibilityLabel}
        onPress={press}
        testID={testID}
      >
        <Icon name={IconNames.notificationInfo16} size={ICON_SIZE} color={theme.colors.text.textTertiary} />
      </PressArea>
    </Tooltip>
  );
});
