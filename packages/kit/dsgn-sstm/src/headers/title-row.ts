import {createStyleSheet, type Selection, type Sheet, useStyles} from '@lmco/core-theme';

/** Styles for a title between a picture and an action. */
const stylesheet = createStyleSheet(({paddings}) => ({
  image: {aspectRatio: 1},
  text: {alignSelf: 'stretch'},
  container: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    variants: {
      alignContent: {
        center: {alignItems: 'center'},
        top: {alignItems: 'flex-start'},
        bottom: {alignItems: 'flex-end'},
      },
    },
  },
  textContainer: {
    flex: 1,
    variants: {
      withImage: {
        true: {marginLeft: paddings.x6},
        false: {marginLeft: paddings.x0},
        default: {marginLeft: paddings.x0},
      },
      itemStyle: {sh5: {paddingVertical: paddings.x1}, default: {paddingVertical: paddings.x0}},
    },
  },
  actionContainer: {marginLeft: paddings.x6},
}));

type Variants = typeof stylesheet extends Sheet<infer Styles> ? Selection<Styles> : never;

export const useTitleStyle = (variants: Variants) => useStyles(stylesheet, variants);
