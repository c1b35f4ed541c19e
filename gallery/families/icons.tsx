import {
  createStyleSheet,
  getIconSize,
  IconNames,
  iconNames,
  iconSizes,
  olderIconNames,
  useStyles,
} from '@lmco/dsgn-sstm';
import {Icon, IconCircle, OlderIcon, Typography} from '@lmco/dsgn-sstm/views';
import {View} from 'react-native';
import {Section} from '../parts';

const Icons = () => {
  const {styles} = useStyles(stylesheet);
  return (
    <>
      <Section title="Icon" isRow>
        {iconNames.map(name => (
          <View key={name} style={styles.cell}>
            <View style={styles.icon}>
              <Icon name={name} size={iconSizes[getIconSize(name)]} />
            </View>
            <Typography.BodyXxs style={styles.name}>{name.replace(/[A-Z][a-z]+/g, ' $&')}</Typography.BodyXxs>
          </View>
        ))}
      </Section>
      <Section title="IconCircle" isRow>
        <IconCircle>
          <Icon name={IconNames.chevronsChevronRight16} size={16} />
        </IconCircle>
        <IconCircle size={56}>
          <Icon name={IconNames.arrowsArrowRight16} />
        </IconCircle>
      </Section>
      <Section title="OlderIcon" isRow>
        {olderIconNames.map(name => (
          <OlderIcon key={name} name={name} />
        ))}
      </Section>
    </>
  );
};

export default Icons;

const stylesheet = createStyleSheet(({colors, paddings}) => ({
  cell: {width: 68, alignItems: 'center', gap: paddings.x2},
  icon: {height: 40, justifyContent: 'center'},
  name: {color: colors.text.textSecondary, textAlign: 'center'},
}));
