import {ButtonDefault, type ButtonDefaultProps} from '../buttons/button-default';
import {ButtonText, type ButtonTextProps} from '../buttons/button-text';
import {CardBody, type CardBodyProps} from './card-body';

export type ModalCardButton =
  | ({key: string; type: 'default'} & ButtonDefaultProps)
  | ({key: string; type: 'text'} & Omit<ButtonTextProps, 'title'> & {title: ButtonDefaultProps['title']});

export interface ModalCardContentProps extends Omit<CardBodyProps, 'children'> {
  buttons?: readonly ModalCardButton[];
}

const renderButton = (button: ModalCardButton) => {
  if (button.type === 'default') {
    const {key, type: _type, ...props} = button;
    return <ButtonDefault key={key} {...props} />;
  }
  const {key, type: _type, title, ...props} = button;
  const text = typeof title === 'object' ? title.text : title;
  return <ButtonText key={key} disableAlignSelf {...props} title={text} />;
};

/** The texts, the picture and the buttons of a modal card. */
export const ModalCardContent = ({buttons = [], ...props}: ModalCardContentProps) => (
  <CardBody {...props}>{buttons.map(renderButton)}</CardBody>
);
