/** A payment method as the service sends it and as the screens hold it, and what goes wrong with one. */
import type { PaymentMethod } from '../api/answers';
import { APP_TEXT } from '../foundation/words/texts';
import { asText, isExistKey, isRecord } from '../foundation/values';
import { PAYMENT_METHODS_MANAGEMENT_API_EXCEPTION_CODE } from '../texts/payments';

export type PaymentMethodDTO = PaymentMethod;

/**
 * The camelCase form for the screens. It shares id, title and description with the service's form,
 * so those fields cannot tell the two apart.
 */
export type PaymentMethodVO = {
  /** Only on methods that the rider has registered. */
  id?: number;
  title: string;
  description: string;
  vendorCode: string;
  vendorImageURL: string;
  isPrimary?: boolean;
  /** `variant` names a group of the brand's colours. */
  badge?: { variant: string; text: string };
  createdAt: Date;
};

export type PaymentMethodsListAnswer = {
  user_payment_methods?: PaymentMethodDTO[];
  registrable_payment_methods?: PaymentMethodDTO[];
};

/**
 * A badge of null or undefined adds no key at all, since spreading false adds nothing. The service
 * sends only the badge's text, so the variant is set here. created_at counts seconds and Date
 * wants milliseconds, hence the factor 1000.
 */
const toVO = (dto: PaymentMethodDTO): PaymentMethodVO => ({
  id: dto.id,
  title: asText(dto.title),
  description: asText(dto.description),
  vendorCode: dto.vendor_code,
  vendorImageURL: dto.vendor_image_url,
  isPrimary: dto.is_primary,
  ...(dto.badge !== null && dto.badge !== undefined && { badge: { variant: 'GREEN', text: dto.badge } }),
  createdAt: new Date(dto.created_at * 1000),
});

/**
 * Not a full inverse of toVO: the badge's variant is dropped, and a time of 1,500 ms becomes 1
 * second. A missing isPrimary is sent as false.
 */
const toDTO = (vo: PaymentMethodVO): PaymentMethodDTO => ({
  id: vo.id,
  title: vo.title,
  description: vo.description,
  vendor_code: vo.vendorCode,
  vendor_image_url: vo.vendorImageURL,
  is_primary: vo.isPrimary ?? false,
  badge: vo.badge?.text ?? null,
  created_at: Math.floor(vo.createdAt.getTime() / 1000),
});

/**
 * Holds a record in either form and converts it only when vo or dto is read. A record already in
 * the wanted form is returned as the same object, not a copy, so changing the result changes the
 * source.
 */
export class PaymentMethodMapper {
  private constructor(private readonly record: PaymentMethodDTO | PaymentMethodVO) {}

  static from(record: PaymentMethodDTO | PaymentMethodVO): PaymentMethodMapper {
    return new PaymentMethodMapper(record);
  }

  /**
   * Looks only for the presence of three snake_case keys, not at their values. A service record
   * lacking one of them would be taken for the screens' form and passed on unconverted.
   */
  static isDTO(record: unknown): record is PaymentMethodDTO {
    return (
      isRecord(record) && ['vendor_code', 'vendor_image_url', 'is_primary'].every((key) => isExistKey(record, key))
    );
  }

  get vo(): PaymentMethodVO {
    return PaymentMethodMapper.isDTO(this.record) ? toVO(this.record) : this.record;
  }

  get dto(): PaymentMethodDTO {
    return PaymentMethodMapper.isDTO(this.record) ? this.record : toDTO(this.record);
  }
}

export type ExceptionCode = keyof typeof PAYMENT_METHODS_MANAGEMENT_API_EXCEPTION_CODE;

type Details = { code: ExceptionCode; message?: string; rawData?: unknown };

export class PaymentMethodAPIException extends Error {
  constructor(readonly details: Details) {
    // Only an absent message is replaced by the text of the code; an empty one stays empty.
    super(details.message ?? APP_TEXT('SCRIPT_TEXT', 'PAYMENT_METHODS_MANAGEMENT', 'ERROR_MESSAGE', details.code));
    this.name = 'PaymentMethodAPIException';
  }

  static UNHANDLED(rawData: unknown): PaymentMethodAPIException {
    return new PaymentMethodAPIException({ code: 'UNHANDLED_EXCEPTION', rawData });
  }
}
