import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {removeBoldMarks} from '@lmco/fmodule-goals';
import {Fragment} from 'react';
import {View} from 'react-native';

type Props = {readonly texts: readonly (string | undefined)[]; readonly isSmall?: boolean};

/** Short facts in one line, with dots between them. */
export const DottedRow = ({texts, isSmall = false}: Props) => {
  const {styles} = useStyles(stylesheet);
  const Text = isSmall ? Typography.BodyS : Typography.BodyM;
  const known = texts.filter(text => text !== undefined && text !== '') as readonly string[];
  if (known.length === 0) return null;
  return (
    <View style={styles.row}>
      {known.map((text, index) => (
        <Fragment key={text}>
          {index > 0 ? <View style={styles.dot} /> : null}
          <Text style={styles.text}>{removeBoldMarks(text)}</Text>
        </Fragment>
      ))}
    </View>
  );
};

const stylesheet = createStyleSheet(({components, colors, paddings}) => ({
  row: {...components.rowAI, flexWrap: 'wrap', justifyContent: 'center', columnGap: paddings.x3},
  dot: {width: 2, height: 2, borderRadius: 1, backgroundColor: colors.text.textSecondary},
  text: {color: colors.text.textSecondary},
}));
