import {deprecatedTypography, faces, typography} from '@lmco/core-theme';
import {makeTextViews} from './text-by-style';

/** One text view for each text style: `<Typography.BodyM>`. */
export const Typography = makeTextViews({
  ...deprecatedTypography,
  ...typography,
  H3: {...typography.H3Bold, fontWeight: undefined, ...faces.regular},
});
