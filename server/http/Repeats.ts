import type { Answer } from './Call';

const MOST = 1000;

/** The app sends a write again when it never heard what became of it. It is done once, and answered the same each time. */
export class Repeats {
  private readonly answers = new Map<string, Promise<Answer>>();

  /** Whether the write with this id has been done, or is being done. */
  has = (id: string) => Array.from(this.answers.keys()).some((name) => name.endsWith(` ${id}`));

  once(userId: string | undefined, id: string, write: () => Answer | Promise<Answer>) {
    const name = `${userId} ${id}`;
    const known = this.answers.get(name);
    if (known) return known;
    const answer = (async () => write())();
    this.answers.set(name, answer);
    // What was refused may be tried anew.
    answer.catch(() => this.answers.delete(name));
    const [oldest] = this.answers.keys();
    if (this.answers.size > MOST) this.answers.delete(oldest!);
    return answer;
  }
}
