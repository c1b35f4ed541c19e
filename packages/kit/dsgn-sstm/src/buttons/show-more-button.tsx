import {memo} from 'react';
import {tShowMore} from '../late-texts';
import {ButtonDefault, type ButtonDefaultProps} from './button-default';

export type ShowMoreButtonProps = Pick<ButtonDefaultProps, 'onPress' | 'isLoading' | 'prefixTestID'>;

/** A button below a list that loads more items. */
export const ShowMoreButton = memo<ShowMoreButtonProps>(props => (
  <ButtonDefault {...props} size="l" buttonStyle="secondary" title={tShowMore('label')} />
));
