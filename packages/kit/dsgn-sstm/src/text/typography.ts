import {deprecatedTypography, faces, typography} from '@lmco/core-theme';
import {makeTextViews} from './text-by-style';

/** One text component per text style, for example `<Typography.BodyM>`. */
export const Typography = makeTextViews({
  ...deprecatedTypography,
  ...typography,
  H3: {...typography.H3Bold, fontWeight: undefined, ...faces.regular},
});
