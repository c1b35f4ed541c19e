import {createStyleSheet, useStyles} from '@lmco/core-theme';
import {memo} from 'react';
import {View} from 'react-native';
import type {LabelWeight} from '../text/lookups';
import {PlainText} from '../text/text-by-style';

type RowSize = 's' | 'm' | 'l';

export interface TableRowProps {
  rowTitle: string;
  rowValue1?: string;
  rowValue2?: string;
  /** Both kinds are drawn in the same fonts. */
  textType?: 'body' | 'text';
  /** As the row, unless it is given. */
  textSize?: RowSize;
  size?: RowSize;
  titleWeight?: LabelWeight;
  valueWeight?: LabelWeight;
  componentStyle?: 'default' | 'inverse';
  /** In an island of the page: no line below, and the value at its edge. */
  isBare?: boolean;
}

/** A name and its values, each in a column of its own. */
export const TableRow = memo<TableRowProps>(
  ({
    rowTitle,
    rowValue1,
    rowValue2,
    size = 'm',
    textSize = size,
    titleWeight = 'regular',
    valueWeight = 'regular',
    componentStyle = 'default',
    isBare = false,
  }) => {
    if (componentStyle !== 'default' && componentStyle !== 'inverse') {
      throw new Error('TableRow unsupported styles');
    }
    const {styles} = useStyles(stylesheet, {
      componentStyle: componentStyle === 'default' ? undefined : componentStyle,
      size,
      isBare,
      title: `${textSize}-${titleWeight}`,
      value: `${textSize}-${valueWeight}`,
    });
    return (
      <View style={styles.row}>
        <PlainText style={styles.title}>{rowTitle}</PlainText>
        {rowValue1 !== undefined && <PlainText style={styles.value}>{rowValue1}</PlainText>}
        {rowValue2 !== undefined && <PlainText style={styles.value}>{rowValue2}</PlainText>}
      </View>
    );
  },
);

const stylesheet = createStyleSheet(({components, paddings, typography, colors: {surface, text}}) => {
  const fonts = {
    's-regular': typography.BodyS,
    's-semibold': typography.BodySBold,
    'm-regular': typography.BodyM,
    'm-semibold': typography.BodyMBold,
    'l-regular': typography.BodyL,
    'l-semibold': typography.BodyLBold,
  };
  return {
    row: {
      ...components.row,
      gap: paddings.x6,
      borderBottomWidth: 1,
      variants: {
        isBare: {true: {borderBottomWidth: 0}},
        size: {
          s: {paddingVertical: paddings.x4},
          m: {paddingVertical: paddings.x6},
          l: {paddingVertical: paddings.x8},
        },
        componentStyle: {
          default: {backgroundColor: surface.surfacePrimary, borderColor: surface.surfaceSolidTertiary},
          inverse: {
            backgroundColor: surface.onDarkSurfacePrimary,
            borderColor: surface.onDarkSurfaceSolidTertiary,
          },
        },
      },
    },
    title: {
      flex: 1,
      variants: {
        isBare: {true: {flexGrow: 0, flexShrink: 0, flexBasis: 'auto', maxWidth: '50%'}},
        title: fonts,
        componentStyle: {default: {color: text.textSecondary}, inverse: {color: text.onDarkTextSecondary}},
      },
    },
    value: {
      flex: 1,
      // A long word breaks before the edge cuts it.
      minWidth: 0,
      variants: {
        isBare: {true: {textAlign: 'right'}},
        value: fonts,
        componentStyle: {default: {color: text.textPrimary}, inverse: {color: text.onDarkTextPrimary}},
      },
    },
  };
});
