/** What the application hands to the rest of the phone. Here nothing opens: a line on the terminal says what would. */
export class Outside {
  /** Addresses, store pages and files, in the order in which they were opened. */
  readonly opened: string[] = [];
  clipboard = '';
  readonly shared: { text: string; subject: string }[] = [];
  /** Pictures that were offered to other applications. */
  readonly sharedPictures: { file: string; subject: string }[] = [];

  open(target: string, line: string): void {
    this.opened.push(target);
    console.log(line);
  }
}
