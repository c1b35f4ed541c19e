/*
 * Chooses one of three components by the _actionType tag and passes it the remaining props,
 * without the tag.
 */
import {memo} from 'react';
import {ButtonRound, type ButtonRoundProps} from './button-round';
import {ButtonText, type ButtonTextProps} from './button-text';
import {Price, type PriceProps} from './price';

export type HeaderActionProps =
  | ({_actionType: 'buttonRound'} & ButtonRoundProps)
  | ({_actionType: 'buttonText'} & ButtonTextProps)
  | ({_actionType: 'price'} & PriceProps);

/** A button or price at one end of a header. */
export const HeaderAction = memo<HeaderActionProps>(({_actionType, ...props}) => {
  // Once the tag is destructured away from the props, TypeScript no longer links the two, hence
  // the cast in each case.
  switch (_actionType) {
    case 'buttonRound':
      return <ButtonRound {...(props as ButtonRoundProps)} />;
    case 'buttonText':
      return <ButtonText {...(props as ButtonTextProps)} />;
    case 'price':
      return <Price {...(props as PriceProps)} />;
    // Reached only by a value outside the union, and then rendering fails.
    default:
      throw new Error('Unsupported header action type');
  }
});
