import {Typography} from './typography';

const views = {
  mh2: Typography.H2Bold,
  mh3: Typography.H3Bold,
  mh4: Typography.H4Bold,
  mh5: Typography.H5Bold,
};

export interface TitleRecord {
  text: string;
  style: keyof typeof views;
}

export interface TitleProps {
  title: TitleRecord;
}

/** The heading of a block. */
export const Title = ({title: {text, style}}: TitleProps) => {
  const View = views[style];
  return <View accessibilityRole="header">{text}</View>;
};
