import {memo} from 'react';
import {Typography} from '../text/typography';
import {ButtonBannerCustom, type ButtonBannerCustomProps} from './button-banner-custom';

export interface ButtonBannerProps extends Omit<ButtonBannerCustomProps, 'children'> {
  title: string;
  description?: string;
}

/** A banner with a title, a description and one button below them. */
export const ButtonBanner = memo<ButtonBannerProps>(({title, description, ...props}) => (
  <ButtonBannerCustom {...props}>
    <Typography.H5Bold>{title}</Typography.H5Bold>
    {description ? <Typography.BodyM>{description}</Typography.BodyM> : null}
  </ButtonBannerCustom>
));
