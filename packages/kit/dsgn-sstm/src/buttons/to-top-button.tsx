import {memo} from 'react';
import {IconNames} from '../icons/names';
import {ButtonRound} from './button-round';

const SHADOW = {size: 's', style: 'soft'} as const;

export interface ToTopButtonProps {
  onPress?: () => void;
}

/**
 * Scrolls a long screen back to the top. Hidden from screen readers and the keyboard, which have faster ways.
 */
export const ToTopButton = memo<ToTopButtonProps>(({onPress}) => (
  <ButtonRound
    style="white"
    size="m"
    icon={IconNames.chevronsChevronUp16}
    shadow={SHADOW}
    accessible={false}
    onPress={onPress}
  />
));
