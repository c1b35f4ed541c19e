import {useMemo} from 'react';
import {splitHiddenShown} from '../hidden-shown';

export const useHiddenShownText = <Row>(text?: string, rows?: readonly Row[]) =>
  useMemo(() => splitHiddenShown(text, rows), [text, rows]);
