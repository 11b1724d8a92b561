import { AppTextLabel, type AppTextLabelProps } from './AppTextLabel.tsx';

/** Running text: like the label, but smaller and not bold. */
export function AppTextView(props: AppTextLabelProps) {
  return <AppTextLabel size={12} weight={400} {...props} />;
}
