import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import {Text} from 'react-native';

const PLACEHOLDER = /(\{.+?\})/;

/** What the service may ask for by its name: the programme's short mark. */
const MARKS: Readonly<Record<string, string>> = {vekto_icon: 'олвк'};

type Props = {readonly text?: string | undefined};

/** A title of the service's, in which names in braces stand for marks; unknown ones for nothing. */
export const Title = ({text = ''}: Props) => {
  const {styles} = useStyles(stylesheet);
  const parts = useMemo(() => text.split(PLACEHOLDER), [text]);
  return (
    <Typography.BodyMBold style={styles.title}>
      {parts.map((part, index) =>
        part.startsWith('{') && part.endsWith('}') ? (
          <Text key={index} style={styles.mark}>
            {MARKS[part.slice(1, -1)]}
          </Text>
        ) : (
          part
        ),
      )}
    </Typography.BodyMBold>
  );
};

const stylesheet = createStyleSheet(({colors}) => ({
  title: {flexShrink: 1},
  mark: {color: colors.text.textAccentVekto},
}));
