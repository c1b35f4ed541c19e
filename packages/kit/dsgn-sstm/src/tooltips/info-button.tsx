import {useStyles} from '@lmco/core-theme';
import {memo, useRef, useState} from 'react';
import {Icon} from '../icons/icon';
import {IconNames} from '../icons/names';
import {PressArea} from '../pressing/press-area';
import {Tooltip, type TooltipProps} from './tooltip';

const ICON_SIZE = 16;
const MAX_PRESS_MS = 500;

export interface InfoButtonProps extends Pick<TooltipProps, 'text' | 'withClose'> {
  accessibilityLabel: string;
  onOpen?: () => void;
  testID?: string;
}

/** An icon whose first press shows an explanation, and whose second press hides it. */
export const InfoButton = memo<InfoButtonProps>(({text, withClose, accessibilityLabel, onOpen, testID}) => {
  const {theme} = useStyles();
  const [isShown, setShown] = useState(false);
  const closedAt = useRef(0);
  const close = () => {
    closedAt.current = Date.now();
    setShown(false);
  };
  const press = () => {
    if (isShown) return close();
    // The touch of a second press has already closed the tooltip, so the press must not open it again.
    if (Date.now() - closedAt.current < MAX_PRESS_MS) return;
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
