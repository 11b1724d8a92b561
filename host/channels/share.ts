import { type Channel, method } from '../channel.ts';
import type { Outside } from '../outside.ts';
import { writeDocument } from './documents.ts';

export function share(folder: string, outside: Outside): Channel {
  return {
    text: method({ text: 'text', subject: 'text' }, ({ text, subject }) => {
      outside.shared.push({ text, subject });
      console.log('The share sheet would offer a text.');
    }),
    picture: method({ name: 'text', data: 'text', subject: 'text' }, async ({ name, data, subject }) => {
      const file = await writeDocument(folder, name, data);
      outside.sharedPictures.push({ file, subject });
      console.log(`The share sheet would offer a picture. It is in ${folder}`);
    }),
  };
}
