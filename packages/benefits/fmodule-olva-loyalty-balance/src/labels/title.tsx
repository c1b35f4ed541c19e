import {createStyleSheet, useStyles} from '@lmco/dsgn-sstm';
import {Typography} from '@lmco/dsgn-sstm/views';
import {useMemo} from 'react';
import {Text} from 'react-native';

const PLACEHOLDER_PATTERN = /(\{.+?\})/;

/** The texts that replace placeholders, by the name of the placeholder. */
const PLACEHOLDER_TEXTS: Readonly<Record<string, string>> = {vekto_icon: 'олвк'};

type Props = {readonly text?: string | undefined};

/** A title from the server. Names in braces are placeholders; unknown ones are removed. */
export const Title = ({text = ''}: Props) => {
  const {styles} = useStyles(stylesheet);
  const parts = useMemo(() => text.split(PLACEHOLDER_PATTERN), [text]);
  return (
    <Typography.BodyMBold style={styles.title}>
      {parts.map((part, index) =>
        part.startsWith('{') && part.endsWith('}') ? (
          <Text key={index} style={styles.mark}>
            {PLACEHOLDER_TEXTS[part.slice(1, -1)]}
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
