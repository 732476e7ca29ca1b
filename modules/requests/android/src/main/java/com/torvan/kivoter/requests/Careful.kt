package com.torvan.kivoter.requests

import java.io.IOException
import java.net.InetAddress
import java.net.InetSocketAddress
import java.net.ProtocolException
import java.net.Proxy
import java.util.concurrent.ConcurrentHashMap
import java.util.concurrent.TimeUnit
import okhttp3.Call
import okhttp3.Connection
import okhttp3.ConnectionPool
import okhttp3.Dns
import okhttp3.EventListener
import okhttp3.Interceptor
import okhttp3.OkHttpClient
import okhttp3.Protocol
import okhttp3.Response
import okhttp3.internal.connection.RealConnection
import okhttp3.internal.http2.ConnectionShutdownException
import okhttp3.internal.http2.ErrorCode
import okhttp3.internal.http2.StreamResetException

/**
 * The library repeats a request by itself when the line breaks before the answer. The service may have done the work by then,
 * and a rider would pay twice. So what changes something goes out once, and the app finds out what became of it.
 */
internal fun OkHttpClient.Builder.careful(names: Dns = Dns.SYSTEM): OkHttpClient.Builder {
  val places = InTurn(names)
  val lines = ConnectionPool(5, 1, TimeUnit.MINUTES)
  // Half-broken IPv6, or one dead computer of several, must leave time for the next address.
  return connectTimeout(4, TimeUnit.SECONDS)
    .dns(places)
    .eventListener(places)
    .connectionPool(lines)
    .addInterceptor { chain ->
      // Services close idle lines after 5 s and more. What asks goes out again then, and what changes something would be lost.
      if (chain.request().method !in ASKING) lines.evictAll()
      chain.proceed(chain.request())
    }
    .addNetworkInterceptor(Once)
    .addNetworkInterceptor(PicturesUnkept)
}

private val ASKING = setOf("GET", "HEAD")

/** Stands below the library's own repeating, and sees each try by itself. */
private object Once : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val request = chain.request()
    try {
      return chain.proceed(request)
    } catch (broken: IOException) {
      if (request.method in ASKING || isUntouched(broken)) throw broken
      // The one kind of error after which the library gives up.
      throw ProtocolException(broken.message).apply { initCause(broken) }
    }
  }

  /** The service has said that it did not look at the request. */
  private fun isUntouched(broken: IOException) =
    broken is ConnectionShutdownException ||
      (broken is StreamResetException && broken.errorCode == ErrorCode.REFUSED_STREAM)
}

/** Pictures have a store of their own, and would push everything else out of this one. */
private object PicturesUnkept : Interceptor {
  override fun intercept(chain: Interceptor.Chain): Response {
    val answer = chain.proceed(chain.request())
    val isPicture = answer.header("Content-Type")?.startsWith("image/") == true
    return if (isPicture) answer.newBuilder().header("Cache-Control", "no-store").build() else answer
  }
}

/**
 * IPv6 and IPv4 in turn, and then all of them again: on a bad network the first try may just have been too slow. The library
 * forgets who did not answer, and would wait for him at each new line.
 */
private class InTurn(private val names: Dns) : EventListener(), Dns {
  private val silentSince = ConcurrentHashMap<InetAddress, Long>()

  override fun lookup(hostname: String): List<InetAddress> {
    val all = names.lookup(hostname)
    val (ones, others) = all.partition { it.javaClass == all.first().javaClass }
    val mixed = all.indices.flatMap { listOfNotNull(ones.getOrNull(it), others.getOrNull(it)) }
    // Without a network all fall silent, and then the one that did so last is the best.
    val known = HashMap(silentSince)
    val best = mixed.sortedByDescending { known[it] ?: Long.MAX_VALUE }
    return best + best
  }

  override fun connectFailed(call: Call, inetSocketAddress: InetSocketAddress, proxy: Proxy, protocol: Protocol?, ioe: IOException) {
    inetSocketAddress.address?.let { silentSince.putIfAbsent(it, System.nanoTime()) }
  }

  override fun connectEnd(call: Call, inetSocketAddress: InetSocketAddress, proxy: Proxy, protocol: Protocol?) {
    inetSocketAddress.address?.let(silentSince::remove)
  }

  /** Who gave up waiting leaves a line that may be dead, and whoever asks next would wait on it as well. */
  override fun connectionReleased(call: Call, connection: Connection) {
    if (call.isCanceled()) synchronized(connection) { (connection as RealConnection).noNewExchanges = true }
  }
}
