import { call } from './host-calls';

/** A class of the app around the game, called by method names. */
interface NativeClass {
  call(method: string): void;
  callWithBack(answer: (text: string) => void, method: string, argument?: string): void;
}

/** How the app's runtime reaches its own classes. */
export interface ClassBridge {
  /** "Conch-ios" or "Conch-android". */
  readonly os: string;
  find(className: string): NativeClass | null;
}

/** Reaches the app's advert class where a native runtime runs the game. */
export class NativeBridge {
  static SDK_JAVA_CLASS_NAME = 'demo.JSBridge';
  static IOS_CLASS_NAME = 'JSBridge';
  /** The runtime puts its bridge in here; a web view has none. */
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

  /** `answer` gets what the app's JSON text holds, undefined for other text. Answers false without a bridge. */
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
      // An error after the answer is one of the game's own.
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
