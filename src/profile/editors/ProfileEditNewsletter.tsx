/*
 * Edits the newsletter choices: changes gather in local state while preselect stays at the
 * record's value, and saving is possible even without a change.
 */
import { useState } from 'react';
import { NewsletterOptions } from '@/signin/components/NewsletterOptions';
import { Editor, type EditorProps } from './Editor';

export function ProfileEditNewsletter({ customer, onSubmit }: EditorProps) {
  const [newsletterOptions, setNewsletterOptions] = useState(customer.newsletterOptions);
  return (
    <Editor onSave={() => onSubmit({ newsletterOptions })}>
      <NewsletterOptions preselect={customer.newsletterOptions} onChange={setNewsletterOptions} />
    </Editor>
  );
}
