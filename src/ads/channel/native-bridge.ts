import { call } from './host-calls';

/** Class of the native app, whose methods are called by name. */
interface NativeClass {
  call(method: string): void;
  callWithBack(answer: (text: string) => void, method: string, argument?: string): void;
}

/** Finds classes of the native app by name. Provided by the runtime in which the app runs the game. */
export interface ClassBridge {
  /** "Conch-ios" or "Conch-android". */
  readonly os: string;
  find(className: string): NativeClass | null;
}

/** Calls methods of the native app's advert class. Works only in the app's own runtime, not in a web view. */
export class NativeBridge {
  static SDK_JAVA_CLASS_NAME = 'demo.JSBridge';
  static IOS_CLASS_NAME = 'JSBridge';
  /** Set by the native app's runtime; null in a web view. */
  static classBridge: ClassBridge | null = null;

  static getOS(): string {
    return NativeBridge.classBridge?.os ?? '';
  }

  static getBridge(
    androidClass = NativeBridge.SDK_JAVA_CLASS_NAME,
    iosClass = NativeBridge.IOS_CLASS_NAME,
  ): NativeClass | null {
    const names: Partial<Record<string, string>> = { 'Conch-ios': iosClass, 'Conch-android': androidClass };
    const name = names[NativeBridge.getOS()];
    return (name && call<NativeClass>(NativeBridge.classBridge, 'find', name)) || null;
  }

  /**
   * Calls a method of the app. `answer` gets the parsed JSON reply, or undefined if the reply isn't JSON. Returns false
   * if the call wasn't possible.
   */
  static callWithBack(
    method: string,
    args?: object,
    context: object | null = null,
    answer?: (reply: unknown) => void,
  ): boolean {
    const bridge = NativeBridge.getBridge();
    if (!bridge) return false;
    let answered = false;
    const hear = (text: string) => {
      answered = true;
      answer?.call(context, readReply(text));
    };
    const argument = args ? [JSON.stringify(args)] : [];
    try {
      bridge.callWithBack(hear, method, ...argument);
      return true;
    } catch (error) {
      // If the app has replied already, the error comes from the game's own callback, not from the app.
      if (answered) throw error;
      return false;
    }
  }
}

function readReply(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch {
    return undefined;
  }
}
